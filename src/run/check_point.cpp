#include "run/check_point.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "grid/grid_manager.h"
#include "grid/objects/camp_fire.h"
#include "lobby/monster_shop_manager.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"
#include "ui/ui_manager.h"

void CheckPoint::Keep() {
    Singletons::gameManager->KeepCheckPoint();
    Singletons::gameManager->CurPlayer()->KeepCheckPoint();
    Singletons::gridManager->KeepCheckPoint();
    Singletons::infomation->CheckPointGold = Singletons::infomation->Gold();
    Singletons::inventoryManager->KeepCheckPointInventory();
    Singletons::artifactManager->KeepCheckPoint();
    Singletons::monsterShopManager->KeepCheckPoint();
    Singletons::buffDebuffManager->KeepCheckPoint();
}

void CheckPoint::Restore() {
    auto& game = *Singletons::gameManager;
    auto& relics = *Singletons::buffDebuffManager;
    Player& hero = *game.CurPlayer();
    Singletons::uiManager->HideBossName();
    Singletons::objectPoolManager->PushAll();
    relics.ClearBuffDebuff();
    Singletons::monsterShopManager->ResetCheckPoint();
    hero.ResetCheckPoint();
    Singletons::gridManager->InitializeCheckMap(game.checkPointPosition);
    hero.ComeBack();
    Singletons::infomation->Gold(Singletons::infomation->CheckPointGold);
    Singletons::inventoryManager->ResetCheckPointInventory();
    Singletons::artifactManager->ResetCheckPoint();
    relics.CheckPointInit();
    relics.MapChangeInit();
    relics.ChangeMap();
    hero.ResetCheckPoint();                // the relics have changed his life once more
    game.ResetCheckPoint();
    for (auto& fire : game.checkPointMap->CampFireList) fire->ResetFire();
}

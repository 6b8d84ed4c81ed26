#include "run/check_point.h"

#include "characters/player.h"
#include "characters/player_move.h"
#include "core/profile/infomation.h"
#include "grid/grid_manager.h"
#include "grid/objects/camp_fire.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "loot/item.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"
#include "run/transition_manager.h"
#include "ui/ui_manager.h"

namespace {
std::function<void()> layLoot;  // what lay about then
}

void CheckPoint::Keep() {
    auto& game = *Singletons::gameManager;
    Player& hero = *game.CurPlayer();
    if (!hero.ExistHP()) return;
    game.checkPointMap = Singletons::gridManager->curMap;
    game.checkPointPosition = hero.object().Position();
    Singletons::gridManager->KeepCheckPoint();
    Singletons::infomation->CheckPointGold = Singletons::infomation->Gold();
    Singletons::inventoryManager->KeepCheckPointInventory();
    Singletons::artifactManager->KeepCheckPoint();
    Singletons::buffDebuffManager->KeepCheckPoint();
    layLoot = Item::KeepLying();
    AtFire::Keep();
}

void CheckPoint::Restore() {
    auto& game = *Singletons::gameManager;
    Player& hero = *game.CurPlayer();
    PlayerMove& move = *hero.thisPlayerMove;
    move.Stop(&PlayerMove::MapChange);  // he may have fallen on the way into another room
    Singletons::transitionManager->EndRoomChange();
    Singletons::uiManager->HideBossName();

    move.LeaveRoom();
    Singletons::gridManager->InitializeCheckMap(game.checkPointPosition);
    hero.ComeBack();
    Singletons::infomation->Gold(Singletons::infomation->CheckPointGold);
    Singletons::inventoryManager->ResetCheckPointInventory();
    Singletons::artifactManager->ResetCheckPoint();
    Singletons::buffDebuffManager->CheckPointInit();
    move.ForgetRoom();
    move.FeelRoom();
    layLoot();

    AtFire::Restore();       // last, for relics and rooms have changed some of it once more
    game.bossClear = false;  // whoever had fallen stands again
    hero.HPChange();
    hero.AnimaitonSpeedInit();
    for (auto& fire : game.checkPointMap->CampFireList) fire->ResetFire();
}

#include "run/check_point.h"

#include "characters/player.h"
#include "core/profile/infomation.h"
#include "grid/grid_manager.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

void CheckPoint::Keep() {
    Singletons::gameManager->KeepCheckPoint();
    Singletons::gameManager->CurPlayer()->KeepCheckPoint();
    Singletons::gridManager->KeepCheckPoint();
    Singletons::infomation->CheckPointGold = Singletons::infomation->Gold();
    Singletons::inventoryManager->KeepCheckPointInventory();
    Singletons::artifactManager->KeepCheckPoint();
    Singletons::buffDebuffManager->KeepCheckPoint();
}

#include "grid/objects/abyss_gate.h"

#include "characters/player_move.h"
#include "engine/device/store.h"
#include "grid/grid_manager.h"

COMPONENT(AbyssGate)

void AbyssGate::Use(PlayerMove& hero) {
    auto& room = *Singletons::gridManager->curMap;
    if (IsOpend && room.mapType != MapType::MapLobby) return hero.PassDoor(this);
    if (!room.enemyList.empty()) return;
    CheckOpen();
    if (room.mapIndex == GridManager::AbyssStart) Store::Secure().Delete("AbyssMiddleSaveLoadCount");
}

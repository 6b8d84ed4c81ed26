#include "grid/objects/abyss_gate.h"

#include "characters/player_move.h"
#include "engine/device/store.h"
#include "grid/abyss_run.h"
#include "grid/grid_manager.h"
#include "modes/arcade_manager.h"
#include "ui/ui_manager.h"
#include "ui/windows/abyss_save_window.h"

COMPONENT(AbyssGate)

void AbyssGate::Use(PlayerMove& hero) {
    auto& room = *Singletons::gridManager->curMap;
    if (IsOpend && room.mapType != MapType::MapLobby) return hero.PassDoor(this);
    bool isStart = room.mapIndex == GridManager::AbyssStart && !Singletons::arcadeManager->IsArcadeMode;  // that keeps no run
    if (isStart && AbyssRun::IsKept()) return Singletons::uiManager->abyssSave->OpenAbyssMiddleSaveDeletePopup();
    if (!room.IsClear()) return;
    CheckOpen();
    if (isStart) Store::Secure().Delete("AbyssMiddleSaveLoadCount");
}

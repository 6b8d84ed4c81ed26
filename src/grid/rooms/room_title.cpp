#include "grid/rooms/room_title.h"

#include "engine/base/format.h"
#include "grid/grid_manager.h"
#include "modes/abyss_manager.h"
#include "modes/arcade_manager.h"
#include "modes/dungeon_master_manager.h"
#include "ui/ui_manager.h"

namespace {
// The first stage has no levels, nor has the arcade.
std::string Level() {
    auto& grid = *Singletons::gridManager;
    if (grid.IsFirstRun() || Singletons::arcadeManager->IsArcadeMode) return "";
    int level = grid.IsAbyss() ? Singletons::abyssManager->AbyssLevel() : Singletons::dungeonMasterManager->DungeonLevel();
    return Format(" Lv.{0:00}", level);
}
}  // namespace

std::string RoomTitle(const std::string& place, bool withLevel) {
    std::string stage = Singletons::uiManager->GetStageText() + (withLevel ? Level() : "");
    return Format("{0}\n<size=150%>{1} </size>", stage, place);
}
std::string FloorTitle(bool withLevel) { return RoomTitle(Singletons::uiManager->GetFloorText(), withLevel); }

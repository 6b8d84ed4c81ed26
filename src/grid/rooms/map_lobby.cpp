#include "grid/rooms/map_lobby.h"

#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "core/texts/string_manager.h"
#include "grid/grid_manager.h"
#include "grid/objects/camp_fire.h"
#include "grid/objects/door.h"
#include "grid/objects/gate.h"
#include "grid/palette_swap_manager.h"
#include "grid/props/chest.h"
#include "grid/rooms/room_title.h"
#include "grid/tile.h"
#include "lobby/monster_shop_manager.h"
#include "ui/ui_manager.h"

COMPONENT(MapLobby)

void MapLobby::Enable() {
    Singletons::soundManager->BGMPlayRoom();
    Run(&MapLobby::NPCInit);
    Run(&MapLobby::CampfireOn);
    leaderBoard->Switch(Singletons::gridManager->selectedStage > 0);
}

void MapLobby::Start() {
    Singletons::paletteSwapManager->CheckPaletteLobby(tileMap, cliffTileMap);
    Singletons::monsterShopManager->ResetLobbyStore();
    Singletons::monsterShopManager->restoreMap.clear();
    if (auto restore = Singletons::uiManager->monsterShopRestoreButton) restore->SwitchOn();
    Show(*arcade, TileTrigger::Arcade);
    Show(chest->object(), TileTrigger::Chest);
}

// Before the first run is through, there is neither arcade nor chest.
void MapLobby::Show(Object& stand, TileTrigger content) {
    bool shown = Singletons::gridManager->selectedStage > 0;
    stand.Switch(shown);
    Tile& tile = *Singletons::gridManager->GetNode(stand.Position())->tile;
    shown ? tile.Put(content, stand) : tile.Clear();
}

Routine MapLobby::NPCInit() {
    co_await Until([] { return bool(Singletons::infomation); });
    for (int kind = 0; kind < npcList.Count(); ++kind)
        npcList[kind]->Switch(Singletons::infomation->npcEscape[NPCType(kind)] == 1);
}

Routine MapLobby::CampfireOn() {
    co_await While([this] { return CampFireList.empty(); });
    for (auto& fire : CampFireList) fire->FireOn(true);
}

void MapLobby::DoorSetting() {
    auto& grid = *Singletons::gridManager;
    if (exitGate->connectMapIndex == Trap_Door::NoMap) {
        exitGate->connectMapIndex = GridManager::LobbyStart;
        exitGate->connectMapFloor = 0;
    }
    grid.GetNode(abyssDoor->object().Position())->tile->Put(TileTrigger::Door, abyssDoor->object());
}

void MapLobby::ChooseWay(const Trap_Door& door) {
    if (&door == abyssDoor.Raw()) AbyssDoorSetting();
}

void MapLobby::AbyssDoorSetting() {
    constexpr int abyssRoute = 3;
    auto& grid = *Singletons::gridManager;
    grid.SelectStage(GridManager::FirstAbyssStage);
    grid.intersection = abyssRoute;
    abyssDoor->connectMapIndex = GridManager::AbyssStart;
    abyssDoor->connectMapFloor = 0;
}

std::string MapLobby::StageName() const { return RoomTitle(Singletons::stringManager->GetString("Camp"), false); }
std::string MapLobby::StageNameWithDungeonLevel() const {
    return RoomTitle(Singletons::stringManager->GetString("Camp"), true);
}

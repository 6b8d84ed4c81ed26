// The hero passes into another room.
#include "characters/player.h"
#include "characters/player_move.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "engine/base/one_of.h"
#include "grid/abyss_run.h"
#include "grid/grid_manager.h"
#include "grid/objects/camp_fire.h"
#include "grid/objects/door.h"
#include "grid/tile.h"
#include "loot/mystic_manager.h"
#include "loot/pet.h"
#include "modes/arcade_manager.h"
#include "modes/arcade_waves.h"
#include "modes/world_map_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/follow_camera.h"
#include "run/game_manager.h"
#include "run/transition_manager.h"
#include "ui/ui_manager.h"

namespace {
constexpr float curtainTime = 0.5f, reloadTime = 1;

// These rooms are never built behind a door: the whole scene begins anew.
bool NeedsReload(int index) { return IsOneOf(index, GridManager::Lobby, GridManager::Shortcut, GridManager::Checkpoint); }
}  // namespace

void PlayerMove::LeaveTutorial() {
    constexpr int bothPassed = 2;
    Singletons::infomation->Keep(&Infomation::tutorial, bothPassed);
    Singletons::transitionManager->FloorTransitionOut("");
    Singletons::gameManager->LoadScene("Game");
}

Routine PlayerMove::MapChange(Ref<Trap_Door> door) {
    LeaveRoom();
    co_await CloseScreen(door);

    ForgetRoom();
    if (door->connectMap) {
        Singletons::gridManager->Initialize(door->connectMap);
    } else if (NeedsReload(door->connectMapIndex)) {
        Switch(false);
        Singletons::soundManager->BGMPlay({});
        Singletons::transitionManager->FloorTransitionOut("");
        co_await Seconds(reloadTime);
        Singletons::gameManager->LoadCamp();
        co_return;
    } else {
        EnterNewRoom(door);
    }
    Arrive();
}

// A run that was kept goes on beside a fire that burns already.
Routine PlayerMove::CheckPointMap() {
    co_await LeaveWithoutDoor();
    auto& grid = *Singletons::gridManager;
    grid.SelectStage(AbyssRun::Kept().stage);  // the room looks like it
    Map& room = grid.BuildMap(GridManager::Checkpoint, 0);
    grid.Initialize(&room);
    RemoveEntrance(room);
    grid.AbyssMiddleSaveLoad();
    for (auto& fire : room.CampFireList) fire->FireOn(true);
    Arrive();
}

Routine PlayerMove::ShortCut() {
    constexpr int tunnelFloor = 10;
    co_await LeaveWithoutDoor();
    auto& grid = *Singletons::gridManager;
    Map& room = grid.BuildMap(GridManager::Shortcut, tunnelFloor);
    grid.Initialize(&room);
    RemoveEntrance(room);
    Hero().StartRun();
    Arrive();
}

Routine PlayerMove::LeaveWithoutDoor() {
    Hero().ResetStock();
    LeaveRoom();
    Singletons::transitionManager->FloorTransitionOut("");
    co_await Seconds(curtainTime);
    ForgetRoom();
}

void PlayerMove::LeaveRoom() {
    Hero().LeavesRoom();
    Singletons::objectPoolManager->PushAll();
    if (!Singletons::arcadeManager->IsWaveMode) Singletons::gridManager->curMap->prevPosition = object().Position();
}

void PlayerMove::ForgetRoom() {
    Singletons::buffDebuffManager->MapChangeInit();
    if (auto pet = Singletons::gameManager->CurPet()) pet->MapChangeInit();
}

void PlayerMove::FeelRoom() {
    if (auto pet = Singletons::gameManager->CurPet()) pet->MapChange();
    Singletons::objectPoolManager->PushAll();
    if (Singletons::arcadeManager->IsWaveMode)
        ArcadeWaves::Instance()->RoomEntered();
    else
        Singletons::buffDebuffManager->ChangeMap();
    Singletons::uiManager->FloorUISetting();
}

void PlayerMove::Arrive() {
    bool isBossMap = Singletons::gridManager->isBossMap;
    Singletons::transitionManager->FloorTransitionIn(isBossMap ? "" : Singletons::gridManager->curMap->StageName());
    FeelRoom();
}

// The world map shows the way to another stage; between rooms a curtain falls.
Routine PlayerMove::CloseScreen(Ref<Trap_Door> door) {
    auto& grid = *Singletons::gridManager;
    const Map& room = *grid.curMap;
    const int area = grid.StageData().mapArea, to = door->connectMapIndex;
    bool leavesStart = room.mapIndex == GridManager::LobbyStart && !grid.IsFirstRun();
    bool entersArea = IsOneOf(to, GridManager::Intersection, GridManager::BossDarkKnightGeneral);
    if (!leavesStart && !entersArea && to == GridManager::BossOutSide) co_return;  // he just walks out
    bool leavesArea = room.mapType == MapType::MapIntersection ||
                      ((grid.isBossMap || room.mapType == MapType::MapShortcut) && area > WorldMapManager::Crossroads);
    if (leavesStart || entersArea || leavesArea) {
        co_await Singletons::worldMapManager->Run(&WorldMapManager::ChangeArea, leavesStart ? area - 1 : area);
        co_return;
    }
    Singletons::transitionManager->FloorTransitionOut("");
    co_await Seconds(curtainTime);
}

void PlayerMove::EnterNewRoom(Ref<Trap_Door> door) {
    auto& grid = *Singletons::gridManager;
    Ref<Map> left = grid.curMap;
    Map& room = grid.BuildMap(*door);
    if (Trap_Door* entrance = room.EntranceDoor()) {
        door->connectMap = &room;
        entrance->connectMap = left;
        entrance->connectMapIndex = left->mapIndex;
        entrance->connectMapFloor = left->floor;
    }
    auto& mystic = *Singletons::mysticManager;
    if (room.mapType == MapType::MapStage && mystic.enemyDebuff)
        mystic.EnemyDebuff();
    else
        mystic.MapChangeInit();
    grid.Initialize(&room);

    bool isFirst = room.mapType == MapType::MapStage && grid.DrawnRooms() == 1;
    if (isFirst) Singletons::gameManager->mainCamera->background = Singletons::followCamera->stageColor;
    if (!room.HasWayBack()) RemoveEntrance(room);
}

void PlayerMove::RemoveEntrance(Map& room) {
    Trap_Door* entrance = room.EntranceDoor();
    if (!entrance) return;
    Object& object = entrance->object();
    if (auto cell = Singletons::gridManager->GetNode(object.Position())) cell->tile->Clear();
    room.doorList.Remove(Ref<Object>(object));
    std::erase_if(room.DoorList, [&](auto& door) { return &door->object() == &object; });
    object.SwitchOff();
}

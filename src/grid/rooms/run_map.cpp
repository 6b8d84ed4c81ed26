#include "grid/rooms/run_map.h"

#include "engine/base/random.h"
#include "engine/draw/tilemap.h"
#include "grid/grid_manager.h"
#include "grid/objects/abyss_gate.h"
#include "grid/objects/door.h"
#include "grid/objects/gate.h"
#include "grid/palette_swap_manager.h"
#include "grid/tile.h"

namespace {
template <class T>
Ref<T> KeepOneOf(const List<Ref<T>>& candidates, List<Ref<T>>& listed, List<Ref<Object>>& objects) {
    Ref<T> kept = Random::Pick(candidates);
    for (auto& door : candidates) {
        if (door == kept) continue;
        listed.Remove(door);
        objects.Remove(door->object());
        door->object().Destroy();
    }
    return kept;
}
}  // namespace

Trap_Door* RunMap::EntranceDoor() const {
    auto entrance = object().Find("Entrance");
    return entrance ? entrance->Get<Trap_Door>().Raw() : nullptr;
}

void RunMap::Enable() {
    if (!std::exchange(firstEnter, false)) return;
    if (Trap_Door* entrance = EntranceDoor()) prevPosition = entrance->object().Position();
    Singletons::paletteSwapManager->CheckPalette(tileMap, cliffTileMap);
    FirstEnter();
}

void RunMap::Furnished() { Singletons::paletteSwapManager->DressHall(*this); }

void RunMap::MarkEntrance() {
    Trap_Door* entrance = EntranceDoor();
    if (!entrance) return;
    auto& grid = *Singletons::gridManager;
    entrance->connectMapFloor = grid.GetStageCount() - grid.GetCurStageCount() - 1;
    Mark(*entrance);
}

List<Ref<Door>> RunMap::DoorsOut() const {
    Trap_Door* entrance = EntranceDoor();
    List<Ref<Door>> doors;
    for (auto& door : DoorList)
        if (door.Raw() != entrance) doors.push_back(door);
    return doors;
}

Ref<Door> RunMap::KeepOne(const List<Ref<Door>>& candidates) { return KeepOneOf(candidates, DoorList, doorList); }
Ref<AbyssGate> RunMap::KeepOne(const List<Ref<AbyssGate>>& candidates) { return KeepOneOf(candidates, AbyssGateList, gateList); }

Trap_Door* RunMap::KeepExit() {
    if (auto doors = DoorsOut(); !doors.empty()) {
        Ref<Door> door = KeepOne(doors);
        Mark(*door);
        return door.Raw();
    }
    if (!GateList.empty()) return GateList.front().Raw();
    if (AbyssGateList.empty()) return nullptr;
    AbyssGateList.front()->IsLock = false;
    return AbyssGateList.front().Raw();
}

void RunMap::Mark(Trap_Door& way, TileTrigger content) {
    Singletons::gridManager->GetNode(way.object().Position())->tile->Put(content, way.object());
}

void RunMap::MakeNormal(Door& door) {
    Mark(door);
    door.lockType = LockType::Bronze;
    door.SetNormal();
}

void RunMap::LeadTo(Trap_Door& way, Draw draw) {
    if (way.connectMapIndex == Trap_Door::NoMap) LeadTo(way, (*Singletons::gridManager.*draw)());
}

void RunMap::LeadTo(Trap_Door& way, int mapIndex) {
    if (way.connectMapIndex != Trap_Door::NoMap) return;
    auto& grid = *Singletons::gridManager;
    way.connectMapIndex = mapIndex;
    way.connectTemplate = grid.GetMap(mapIndex);
    way.connectStage = grid.selectedStage;
    way.connectMapFloor = grid.GetStageCount() - grid.GetCurStageCount();
}

void RunMap::MoveToStage(int stage) { Singletons::gridManager->SelectStage(stage); }

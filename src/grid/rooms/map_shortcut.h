// The dwarves' passage: one door to the intersection, and four that spare whoever pays a part of the dungeon.
#pragma once
#include "grid/rooms/run_map.h"

class MapShortcut : public RunMap {
public:
    MapShortcut() { mapType = MapType::MapShortcut; }

    void ChooseWay(const Trap_Door& door) override;
    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override { return StageName(); }
};

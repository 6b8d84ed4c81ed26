// Where the dungeon parts: each of the three gates begins a way of its own.
#pragma once
#include "grid/rooms/run_map.h"

class MapIntersection : public RunMap {
public:
    MapIntersection() { mapType = MapType::MapIntersection; }

    void ChooseWay(const Trap_Door& gate) override;
    bool HasWayBack() const override { return false; }
    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override { return StageName(); }

protected:
    void FirstEnter() override;

private:
    List<Ref<Gate>> exitGate;  // from left to right
    Ref<Object> destinyAlter;

    OPTIONAL(destinyAlter)
};

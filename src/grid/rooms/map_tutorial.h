// A room of the tutorial scenes. The lesson decides where its door leads.
#pragma once
#include "grid/rooms/run_map.h"

class MapTutorial : public RunMap {
public:
    MapTutorial() { mapType = MapType::MapTutorial; }

    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override { return StageName(); }
};

// What a stage is made of: its pools of rooms and its treasure.
#pragma once
#include "engine/content/template.h"
#include "grid/map.h"
#include "grid/map_spread.h"

struct MapData {
    List<Template<Map>> maps;
    RECORD(maps)
};

struct BoxRateData {  // in percent
    float createBoxRate = 0, uniqueBoxRate = 0, goldBoxRate = 0, silverBoxRate = 0;
    RECORD(createBoxRate, uniqueBoxRate, goldBoxRate, silverBoxRate)
};

struct StageData {
    static constexpr int OrdinaryPools = 5, MiddleBossPool = 5, BossPool = 6;

    List<MapData> mapLevelDatas;
    MapSpread mapSpread;
    BoxRateData boxRateLevelData;
    RECORD(mapLevelDatas, mapSpread, boxRateLevelData)
};

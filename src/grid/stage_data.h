// What a stage is like, and where it leads. Profiles keep its number, which is its place in the file: a new one comes last,
// wherever on the way it lies.
#pragma once
#include "engine/content/template.h"
#include "engine/sound/clip.h"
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
    static constexpr int None = -1;

    std::string name;   // its text
    std::string tiles;  // the set that its halls are drawn with
    Clip song;
    bool isAbyss = false;
    int mapArea = None;                       // its place on the map of the world
    int next = None;                          // the stage behind its last boss; the run ends there if there is none
    List<int> ways;                           // those behind the gates of the crossroads, if it leads there
    List<int> from;                           // whence the hero comes, by the way that he has chosen; the camp, if nothing stands here
    float specialRate = 10, warningRate = 0;  // percent: a special door beside another, and that it warns
    bool leavesFire = false;                  // the boss on the way into it does, for it is far; at the crossroads their own
    bool endsInCamp = false;                  // a victory in it leads back there, and isn't counted
    bool hostsSiblings = false;               // the one of its two bosses waits whom the player doesn't follow
    std::string bossPlace;                    // a text, where the end of a run there has a name of its own

    List<MapData> mapLevelDatas;
    MapSpread mapSpread;
    BoxRateData boxRateLevelData;
    RECORD(name, tiles, song, isAbyss, mapArea, next, ways, from, specialRate, warningRate, leavesFire, endsInCamp, hostsSiblings,
           bossPlace, mapLevelDatas, mapSpread, boxRateLevelData)

    int Before(int way) const { return from.empty() ? None : from[std::min(way, from.Count() - 1)]; }
};

struct StageTable {
    List<StageData> stages;
    List<MapData> bossHalls;  // where else a boss may wait: the first of his halls stands in a pool
    RECORD(stages, bossHalls)
};

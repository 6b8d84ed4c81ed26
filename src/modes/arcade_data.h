// What an author decides about the arcade: its modes, its waves, and what the hero may choose between them.
#pragma once
#include "core/by_kind.h"
#include "core/pools/pool_kinds.h"
#include "modes/arcade_mode.h"
#include "relics/alter_type.h"

struct ArcadeStageData {
    List<AlterType> arcadeBanList;  // relics that never come up there
    RECORD(arcadeBanList)
};

struct ArcadeData {
    ByKind<ArcadeMode, int> arcadeModeDifficulty;  // stars
    ByKind<ArcadeMode, ArcadeStageData> arcadeModeBanList;
    List<int> arcadeModeSkintokenRewardCount;  // for a victory; all waves share the first
    RECORD(arcadeModeDifficulty, arcadeModeBanList, arcadeModeSkintokenRewardCount)
};

// One wave: who comes out of the boxes, and how often. An elite wave calls bosses.
struct ArcadeWaveData {
    List<SpawnEnemyType> enemyTypeList;
    List<SpawnEnemyBossType> enemyBossTypeList;
    List<int> rate, Shard;  // of each kind: its chance in percent, and what it may leave
    int spawnMaxCount = 1;  // how often all boxes call
    float spawnTime = 5;    // seconds between
    RECORD(enemyTypeList, enemyBossTypeList, rate, Shard, spawnMaxCount, spawnTime)
};

struct ArcadeWaveTable {
    List<ArcadeWaveData> arcadeWaveEnemyLevelData;      // three before each boss
    List<ArcadeWaveData> arcadeWaveEnemyBossLevelData;  // one before each boss
    RECORD(arcadeWaveEnemyLevelData, arcadeWaveEnemyBossLevelData)
};

// Which enemies may appear somewhere, and how often each.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/base/list.h"
#include "engine/content/fields.h"

struct EnemyTypeData {
    SpawnEnemyType enemyType{};
    int rate = 0;  // percent; the last takes what is left
    RECORD(enemyType, rate)

    static SpawnEnemyType Choose(const List<EnemyTypeData>& candidates);  // of which there is at least one
};

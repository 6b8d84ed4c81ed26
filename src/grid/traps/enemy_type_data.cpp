#include "grid/traps/enemy_type_data.h"

#include "engine/base/random.h"

SpawnEnemyType EnemyTypeData::Choose(const List<EnemyTypeData>& candidates) {
    float draw = candidates.size() > 1 ? Random::Percent() : 0;
    int reached = 0;
    for (auto& candidate : candidates) {
        reached += candidate.rate;
        if (draw <= float(reached)) return candidate.enemyType;
    }
    return candidates.back().enemyType;
}

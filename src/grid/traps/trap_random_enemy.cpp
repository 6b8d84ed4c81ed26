#include "grid/traps/trap_random_enemy.h"

#include "core/object_pool_manager.h"
#include "engine/base/random.h"

COMPONENT(Trap_RandomEnemy)

void Trap_RandomEnemy::Start() {
    object().Destroy();
    if (enemyTypeList.empty()) return;
    SpawnEnemyType kind = Choose();
    Object& enemy = Singletons::objectPoolManager->PopFromPool(kind, object().Position());
    enemy.Parent(object().Parent()->Parent()->Find("Enemy").Raw());
    Singletons::objectPoolManager->DestoryPool(kind, enemy);  // it belongs to the room now
}

SpawnEnemyType Trap_RandomEnemy::Choose() const {
    float draw = enemyTypeList.size() > 1 ? Random::Percent() : 0;
    int reached = 0;
    for (auto& candidate : enemyTypeList) {
        reached += candidate.rate;
        if (draw <= float(reached)) return candidate.enemyType;
    }
    return enemyTypeList.back().enemyType;
}

#include "grid/traps/trap_random_enemy.h"

#include "core/pools/object_pool_manager.h"

COMPONENT(Trap_RandomEnemy)

void Trap_RandomEnemy::Start() {
    object().Destroy();
    if (enemyTypeList.empty()) return;
    SpawnEnemyType kind = EnemyTypeData::Choose(enemyTypeList);
    Object& enemy = Singletons::objectPoolManager->PopFromPool(kind, object().Position());
    enemy.Parent(object().Parent()->Parent()->Find("Enemy").Raw());
    Singletons::objectPoolManager->DestoryPool(kind, enemy);  // it belongs to the room now
}

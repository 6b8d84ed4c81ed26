#include "bosses/boss_enemy_box.h"

#include "grid/grid_manager.h"

#include <limits>

COMPONENT(Boss_EnemyBox)

void Boss_EnemyBox::Enable() {
    maxEnemyCount = std::numeric_limits<int>::max();
    if (Singletons::gridManager->isBossMap) isBoss = true;
    Enemy_EnemyBox::Enable();
}

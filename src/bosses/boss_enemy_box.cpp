#include "bosses/boss_enemy_box.h"

#include <limits>

COMPONENT(Boss_EnemyBox)

void Boss_EnemyBox::Enable() {
    maxEnemyCount = std::numeric_limits<int>::max();
    Enemy_EnemyBox::Enable();
}

#include "enemies/kinds/enemy_enemy_box.h"

#include "enemies/kinds/summon_enemy.h"
#include "engine/base/random.h"
#include "grid/grid_manager.h"
#include "run/game_manager.h"

COMPONENT(Enemy_EnemyBox)

namespace {
constexpr float summonTime = 1, leastPause = 1;
}

void Enemy_EnemyBox::Enable() {
    Enemy::Enable();
    Run(&Enemy_EnemyBox::Spawn);
}

SpawnEnemyType Enemy_EnemyBox::Next() const { return Random::Pick(enemyTypeList).enemyType; }

Routine Enemy_EnemyBox::Spawn() {
    co_await Until([] { return Singletons::gameManager->FloorStart && !Singletons::gridManager->curMap->PlayerInSafeArea(); });
    co_await Seconds(Data().attackFirstWaitTime);
    while (ExistHP() && maxEnemyCount > 0) {
        if (enemyTypeList.empty()) {       // nothing can come of it, and the room mustn't wait for it
            SetShield(0);
            SetHP(0);
            co_return object().Destroy();
        }
        maxEnemyCount -= SummonEnemy::Beside(*ThisNode, Next());
        co_await Seconds(std::max(GetAttackDelay() - summonTime, leastPause));
    }
}

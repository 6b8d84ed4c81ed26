// A box as a boss: it never runs empty.
#pragma once
#include "enemies/kinds/enemy_enemy_box.h"

class Boss_EnemyBox : public Enemy_EnemyBox {
protected:
    void Enable() override;
    bool IsOfBossKind() const override { return true; }
    SpawnEnemyType Next() const override { return EnemyTypeData::Choose(enemyTypeList); }
};

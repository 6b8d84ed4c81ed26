// What the attack animation of a shooter calls: it lets fly, or calls a bomb down on the hero's cell.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/objects/component.h"

class Enemy_LongDistance;

class EnemyAttackFire : public Component {
public:
    void Fire();
    void OnFire(EnemyProjectiles kind);

protected:
    void Create() override;

private:
    Routine WaitBomb(EnemyProjectiles kind);
    void Shoot(EnemyProjectiles kind, float turn);

    Ref<Enemy_LongDistance> _enemy;

    CALLS(EnemyAttackFire, Fire)
};

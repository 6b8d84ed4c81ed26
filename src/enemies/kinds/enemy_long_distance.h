// The enemies that shoot. They hunt like the others, from further away.
#pragma once
#include "core/pools/pool_kinds.h"
#include "enemies/enemy_melee.h"

class Enemy_LongDistance : public Enemy_Melee {
public:
    uint32_t ProjectileCheckLayer() const;  // whom its shots hit
    EnemyProjectiles AttackProjectilesType() const { return _attackProjectilesType; }
    float AttackProjectilesSpeed() const { return _attackProjectilesSpeed; }  // cells a second

private:
    List<std::string> _projectileCheckLayer{"Player"};
    EnemyProjectiles _attackProjectilesType = EnemyProjectiles::Total;
    float _attackProjectilesSpeed = 1;

    FIELDS(_projectileCheckLayer, _attackProjectilesType, _attackProjectilesSpeed)
};

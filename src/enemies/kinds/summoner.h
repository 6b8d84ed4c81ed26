// Calls others to an enemy's side while it hunts and fights, as long as its strength for that lasts.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/objects/component.h"

class Enemy_Melee;

class Summoner : public Component {
public:
    bool Acts(float seconds);  // true while the call holds the enemy
    void Rest();

protected:
    void Create() override;

private:
    Routine SummonAnimation();

    Ref<Enemy_Melee> enemy_;
    SpawnEnemyType summonEnemy = SpawnEnemyType::Ghoul;
    int atOnce = 1, maxSummonCount = 3;  // in its whole life
    float summonTime = 3, summonTimer = 0;

    FIELDS(summonEnemy, atOnce, maxSummonCount, summonTime)
};

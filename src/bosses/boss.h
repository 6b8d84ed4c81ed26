// The great ones, who guard the end of a stage or its half. They live like other enemies; what sets a kind apart is how
// it draws breath for a blow, and what it does besides.
#pragma once
#include "core/pool_kinds.h"
#include "enemies/enemy_melee.h"
#include "engine/sound/clip.h"

class Boss : public Enemy_Melee {
public:
    void HPDecrease() override;

protected:
    void Enable() override;
    Routine Blow() override;               // gathers force first, and shows whom it will strike

    virtual void Fallen() {}               // in the moment of its death

private:
    bool onlyInStages = false;             // in the abyss and the waves it counts as one of many
    float chargeTime = 0;
    Clip chargeSound, attackSound;

    FIELDS(onlyInStages, chargeTime, chargeSound, attackSound)
};

// Bursts into young ones.
class Boss_Slime : public Boss {
protected:
    void Fallen() override;

private:
    int babyCount = 4;
    Template<Enemy> babySlime;

    FIELDS(babyCount, babySlime)
};

// Turns the floor into a swamp, one cell after the other.
class Boss_Frog : public Boss {
protected:
    bool ActsBesides(float seconds) override;

private:
    void SummonSwamp();

    float summonTime = 1.5f, summonTimer = 0;

    FIELDS(summonTime)
};

// Calls helpers to his side while his strength for it lasts.
class Boss_Rich : public Boss {
protected:
    bool ActsBesides(float seconds) override;

private:
    Routine SummonAnimation();
    void Summon();

    float summonTime = 8, summonTimer = 0;
    int maxSummonCount = 3;
    SpawnEnemyType summonEnemy = SpawnEnemyType::Skelleton;

    FIELDS(summonTime, maxSummonCount, summonEnemy)
};

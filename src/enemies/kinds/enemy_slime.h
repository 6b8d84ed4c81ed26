// The slime: killed, it falls apart into two small ones.
#pragma once
#include "enemies/enemy_melee.h"

class Enemy_Slime : public Enemy_Melee {
public:
    void HPDecrease() override;

protected:
    void Enable() override;

private:
    int babyCount = 2;
    Template<Enemy> babySlime;
    bool spawnBaby = false;                // it has fallen apart already

    FIELDS(babyCount, babySlime)
};

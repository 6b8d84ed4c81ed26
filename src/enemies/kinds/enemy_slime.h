// The slime: killed, it falls apart into two small ones.
#pragma once
#include "enemies/enemy_melee.h"

class Enemy_Slime : public Enemy_Melee {
protected:
    void Fallen() override;

private:
    int babyCount = 2;
    Template<Enemy> babySlime;

    FIELDS(babyCount, babySlime)
};

// The gargoyle: its touch may turn the hero to stone.
#pragma once
#include "enemies/enemy_melee.h"

class Enemy_Gagoyle : public Enemy_Melee {
public:
    void BlowLanded() override;

private:
    float stonedRate = 10, stonedTime = 1;

    FIELDS(stonedRate, stonedTime)
};

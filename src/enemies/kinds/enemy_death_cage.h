// The cage of death: it bursts, and takes along whoever stands about it.
#pragma once
#include "enemies/enemy_melee.h"

class Enemy_DeathCage : public Enemy_Melee {
protected:
    Routine Blow() override;
};

// What the fallen leave behind while a synergy lasts: it bursts after a second, or when it dies, and hurts all enemies about
// it. The hero needn't fear it.
#pragma once
#include "enemies/enemy_melee.h"

class Enemy_SlimeExplosion : public Enemy_Melee {
protected:
    void Enable() override;
    void Fallen() override;

private:
    Routine Explosion();
};

// A box of the arena. Nothing hurts it, and enemies come out of it whenever the wave calls them.
#pragma once
#include "enemies/enemy.h"

struct ArcadeWaveData;

class Enemy_ArcadeEnemyBox : public Enemy {
public:
    bool IsAttackAble() const override { return false; }
    void Wound(int, Vital) override {}
    void Heal(int) override {}
    void Spawn(const ArcadeWaveData& wave);  // one
};

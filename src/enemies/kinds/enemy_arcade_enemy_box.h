// A box of the arena. Nothing hurts it, and enemies come out of it whenever the wave calls them.
#pragma once
#include "enemies/enemy.h"

struct ArcadeWaveData;

class Enemy_ArcadeEnemyBox : public Enemy {
public:
    bool IsAttackAble() const override { return false; }
    using Enemy::HP, Enemy::Shield;
    void HP(int) override {}
    void Shield(int) override {}
    void Spawn(const ArcadeWaveData& wave); // one
};

// The sword fighter: strikes who stands before him; his charged blow counts double and more.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_SwordMan : public Player {
public:
    float skillDamageRate = 2;

    void LevelInit() override;
    void UltimateSkillA() override;
    void UltimateSkillB() override;
};

class Player_SwordMan_Attack : public AttackOf<Player_SwordMan> {
protected:
    float SkillDamageRate() const override;
    bool ThrowsSpearLast() const override { return true; }
};

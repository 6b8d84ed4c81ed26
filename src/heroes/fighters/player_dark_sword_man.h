// The dark swordsman: he lives on his shield, and nothing heals him.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_DarkSwordMan : public Player {
public:
    void LevelInit() override;
};

class Player_DarkSwordMan_Attack : public PlayerAttack {
protected:
    float SkillDamageRate() const override { return 2; }
    bool DrinksLife() const override { return false; }
    void Killed(Ref<Character> target, const Blow& blow) override;
};

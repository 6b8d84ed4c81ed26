// The ghoul: when he falls, he gets up again if the player holds the press; once in a run, later twice.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Ghoul : public Player {
public:
    int reviveCount = 1;  // left in this run
    float ultimateAttackDamageRate = 1;
    AtFire atFire_{reviveCount, ultimateAttackDamageRate};

    void LevelInit() override;
    bool MayChargeSkill() const override;  // only when he lies there
    void Rise();

protected:
    float LastDamageRate() override { return ultimateAttackDamageRate; }
    bool MayRiseAlone() const override { return reviveCount > 0; }
    Routine RiseAlone() override;
};

class Player_Ghoul_Attack : public AttackOf<Player_Ghoul> {
protected:
    void SkillChargeStart(Direction direction) override;
    void SkillAcitve() override;
};

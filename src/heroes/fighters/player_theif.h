// The thief: strikes backs twice as hard, and slips out of sight.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Theif : public Player {
public:
    int backAttack = 1;  // factors of the blow that is falling
    float ultimateDamageRate = 1;

    void LevelInit() override;
    void UltimateSkillA() override;
    bool MayChargeSkill() const override { return ExistHP() && !isHide; }
    bool IsBlowBoosted() const override { return backAttack == 2; }

protected:
    float OwnDamageRate() const override { return ultimateDamageRate * float(backAttack); }

private:
    Routine Shuriken();
};

class Player_Theif_Attack : public AttackOf<Player_Theif> {
public:
    void OnHit(Ref<Character> target) override;

protected:
    void SkillAcitve() override;
};

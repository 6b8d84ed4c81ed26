// The berserker: the less life he has, the harder he strikes. His skill costs him blood, and five who die of it give some back.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Berserker : public Player {
public:
    void Wound(int damage, Vital vital) override;
    void Init() override;
    void LevelInit() override;

    List<Particles> SkillSkinType{Particles::BerserkerBloodCross, Particles::BerserkerBloodCrossSkin1};  // by skin
    int activeKillCount = 0;  // by his skill, since it last healed him
    AtFire atFire_{activeKillCount};

    bool Endures() const override;

protected:
    float LastDamageRate() override;
    float AddedShieldRate() override;

private:
    float Wounds();  // 0 unhurt, 1 dead

    FIELDS(SkillSkinType)
};

class Player_Berserker_Attack : public AttackOf<Player_Berserker> {
public:
    void SkillAttack(Ref<Character> target) override;

protected:
    Routine Skill() override;
    void StartSkill() override { Target = &Hero(); }  // the blow needs nobody else

private:
    void DrinkBlood();
};

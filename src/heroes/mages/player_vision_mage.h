// The vision mage: his blows only open eyes on an enemy. His skill closes them all, and each bursts over its neighbours.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_VisionMage : public Player {
public:
    List<Particles> SkillSkinType{Particles::VisionExplosion, Particles::VisionExplosionSkin1};  // by skin

    void LevelInit() override;
    void UltimateSkillA() override;
    bool FeedsSkill() const override;  // somebody is seen
    bool PassesShield(float defencedAttackRate) override;

protected:
    void Disable() override;
    float AddedShieldRate() override;  // while he gathers for his skill

private:
    Routine VisionTokenDamage();

    FIELDS(SkillSkinType)
};

class Player_VisionMage_Attack : public AttackOf<Player_VisionMage> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;

protected:
    void SkillAcitve() override { Run(Skill()); }  // heard only if an eye bursts
    void StartSkill() override;

private:
    void Burn(Ref<Character> target, int eyes, bool isMarked);
};

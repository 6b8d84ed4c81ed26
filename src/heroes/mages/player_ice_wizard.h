// The ice wizard: every few blows call a sword of ice that circles him and cuts whoever comes close; three times they grow.
// Once in each room he freezes himself and has them all at once.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_IceWizard : public Player {
public:
    void LevelInit() override;
    void UltimateSkillA() override;
    void UltimateSkillB() override;
    bool MayChargeSkill() const override { return ExistHP() && !isHide; }
    void Chosen() override;
    void LeavesRoom() override;

    void CountHit();                       // of his own hand
    void CallSwords(int combo);
    int comboCount = 0;                    // 0 no swords, 3 all
    Ref<Object> iceAura;                   // his skill is ready in this room

protected:
    float OwnDamageRate() const override { return passiveDamageDebuff; }

private:
    Routine SwordAttack();
    void Calm();                           // no swords, and the skill ready again

    Ref<Object> iceSword;                  // what turns
    List<Ref<Object>> swords;
    int hitCount = 0, needHitCount = 3, iceSwordDamage = 1;
    float passiveDamageDebuff = 1;

    FIELDS(iceAura, iceSword, swords)
};

class Player_IceWizard_Attack : public PlayerAttack {
public:
    void Attack(Ref<Character> target, int damage) override;
    void Volley(int damage);               // at the eight cells around him

protected:
    Routine Skill() override;

private:
    void FreezeHimself(bool on);
};

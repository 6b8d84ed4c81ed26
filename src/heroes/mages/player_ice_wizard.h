// The ice wizard: every few blows call a sword of ice that circles him and cuts whoever comes close; three times they grow.
// Once in each room he freezes himself and has them all at once.
#pragma once
#include "characters/player.h"
#include "heroes/ice_swords.h"
#include "heroes/player_attack.h"

class Player_IceWizard : public Player {
public:
    void LevelInit() override;
    void UltimateSkillA() override;
    void UltimateSkillB() override;
    bool MayChargeSkill() const override { return ExistHP() && !isHide; }
    bool FeedsSkill() const override { return iceAura->IsOn(); }
    void ResetStock() override;
    void LeavesRoom() override;

    void CountHit();  // of his own hand
    void CallSwords(int combo);
    int comboCount = 0;   // 0 no swords, 3 all
    Ref<Object> iceAura;  // his skill is ready in this room

protected:
    void Create() override;
    float OwnDamageRate() const override { return passiveDamageDebuff; }

private:
    void Forget();  // the swords have melted
    void Calm();    // no swords, and the skill ready again

    Ref<IceSwords> iceSwords;
    int hitCount = 0, needHitCount = 3;
    float passiveDamageDebuff = 1;

    FIELDS(iceAura, iceSwords)
};

class Player_IceWizard_Attack : public AttackOf<Player_IceWizard> {
public:
    void Attack(Ref<Character> target, int damage) override;

protected:
    Routine Skill() override;

private:
    void FreezeHimself(bool on);
};

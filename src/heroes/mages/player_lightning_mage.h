// The lightning mage: charges by himself. A charged blow runs on to the wall; the skill lets everything go at once.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"
#include "heroes/tokens.h"

class Player_LightningMage : public Player {
public:
    List<Particles> SkillSkinType{Particles::ThunderStrike};  // by skin
    Ref<Tokens> charges;

    void LevelInit() override;
    bool FeedsSkill() const override { return charges->Count() > 0; }
    void ResetStock() override;
    void Discharge();  // his strength for a while, by the charges he gives up

protected:
    void Update() override;
    float AddedDamageRate() const override { return buffDamageRate; }
    float AddedShieldRate() override { return buffShieldRate; }

private:
    Routine DischargeFor(int count);

    float chargeTimer = 0, buffDamageRate = 0, buffShieldRate = 0;
    Ref<Object> lightningDischarge;  // the glow about him

    FIELDS(SkillSkinType, charges, lightningDischarge)
};

class Player_LightningMage_Attack : public AttackOf<Player_LightningMage> {
public:
    void OnHit(Ref<Character> target) override;

protected:
    void SkillAcitve() override;
    void StartSkill() override;

private:
    void ShowBolt(Direction direction);
};

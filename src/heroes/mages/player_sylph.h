// The sylph: her blows gather winds around her; the skill lets one loose in all four directions.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"
#include "heroes/tokens.h"

class Player_Sylph : public Player {
public:
    List<Particles> SkillSkinType{Particles::WindBreak};  // by skin
    Ref<Tokens> winds;

    void LevelInit() override;
    bool FeedsSkill() const override { return winds->Count() > 0; }
    bool CountHit();  // tells whether it has brought a wind

protected:
    float LastDamageRate() override;

private:
    int windAttackCount = 0, windGetCount = 5;

    FIELDS(SkillSkinType, winds)
};

class Player_Sylph_Attack : public AttackOf<Player_Sylph> {
public:
    void Attack(Ref<Character> target, int damage) override;

protected:
    void SkillAcitve() override;
    void StartSkill() override;
};

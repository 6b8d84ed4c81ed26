// The dwarf: where his hammer breaks a pot or a stone, lightning strikes the whole room.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Dwarf : public Player {
public:
    List<Particles> SkillSkinType{Particles::Thunder};  // by skin

    void LevelInit() override;
    float StoneBonus() const override { return _stoneBonus; }
    void UltimateSkillA() override;
    void UltimateSkillB() override;

private:
    float _stoneBonus = 1;

    FIELDS(SkillSkinType)
};

class Player_Dwarf_Attack : public AttackOf<Player_Dwarf> {
public:
    void SkillAttack(Ref<Character> target) override;

protected:
    bool SkillBursts() const override { return false; }
    void StartSkill() override;

private:
    void Lightning();
};

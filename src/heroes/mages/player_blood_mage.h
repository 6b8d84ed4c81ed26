// The blood mage: for a point of his life everybody in the room bleeds.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_BloodMage : public Player {
public:
    void LevelInit() override;
    bool FeedsSkill() const override { return HP() > 1; }
};

class Player_BloodMage_Attack : public PlayerAttack {
public:
    void SkillAttack(Ref<Character> target) override;

protected:
    void StartSkill() override { Target = &Hero(); }  // the blow needs nobody else
    void Killed(Ref<Character> target, const Blow& blow) override;

private:
    void Bleed(Ref<Character> target, float rate);
};

// Quby: her swing is three cells wide and her ink rolls on. What she kills opens a way through space.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"
#include "heroes/tokens.h"

class Player_Quby : public Player {
public:
    Ref<Tokens> dimentionTokens;
    int passiveLv3Count = 0;  // blows since the last bomb

    void LevelInit() override;
    bool FeedsSkill() const override { return HasUltimateA() || dimentionTokens->Count() > 0; }

protected:
    float LastDamageRate() override;

private:
    FIELDS(dimentionTokens)
};

class Player_Quby_Attack : public AttackOf<Player_Quby> {
public:
    void Aim(const Shared<Node>& cell) override;
    void Attack(Ref<Character> target, int damage) override;

protected:
    void SkillAcitve() override;
    Routine Skill() override;
    void Killed(Ref<Character> target, const Blow& blow) override;

private:
    void Ink(Ref<Character> target);
    void BreakPots(const Node& cell);
    Shared<Node> FindTarget() const;  // where she wants to go

    List<Shared<Node>> subAttackNodeList;  // beside the target
};

// The reaper: keeps the spirits of those he kills, and lets them all loose at once.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"
#include "heroes/tokens.h"

class Player_Reaper : public Player {
public:
    List<Particles> SkillSkinType{Particles::ReaperSkillNova}, SkillEffectType{Particles::ReaperSpritSlash};  // by skin
    Ref<Tokens> sprits;

    void LevelInit() override;
    void HPDecrease() override;
    void RelicKills() override { Catch(false); }
    void Catch(bool mayBeTwo);  // a spirit, with luck

protected:
    float LastDamageRate() override;

private:
    FIELDS(SkillSkinType, SkillEffectType, sprits)
};

class Player_Reaper_Attack : public AttackOf<Player_Reaper> {
public:
    void SkillAttack(Ref<Character> target) override;

protected:
    void StartSkill() override;
    void Killed(Ref<Character> target, const Blow& blow) override;
};

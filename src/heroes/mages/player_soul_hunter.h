// The soul hunter: whoever dies with his mark on it leaves him its soul, which fights for him.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Soul;

class Player_SoulHunter : public Player {
public:
    List<Ref<Soul>> souls;  // in order of arrival
    float soulDamageRate = 1;

    void LevelInit() override;
    bool FeedsSkill() const override { return !souls.empty(); }
    List<float> HelpersTimes() const override;
    void PreyDies(Vec2 position) override { SpawnSoul(position); }
    void PlaceCompanions() override;  // his souls go through the door with him
    void SpawnSoul(Vec2 position);
    void SpawnSoulPassive(Vec2 position);  // without further luck
    void UltimateSkillBCheck();            // few souls strike harder
    float SoulAttackTimeRate() const;
    float SoulRemainTimePlus() const;
    float HunterMarkTime() const;
    Ref<Soul> Oldest() const;  // who has the least time left

protected:
    void Disable() override;
    float OwnDamageRate() const override { return 0.5f; }
};

class Player_SoulHunter_Attack : public AttackOf<Player_SoulHunter> {
public:
    void Attack(Ref<Character> target, int damage) override;

protected:
    Routine Skill() override;
    void StartSkill() override;

private:
    bool IsSacrificeOfSoul() const;
    Routine HurrySouls();
    void ProlongSouls();
    void PaySacrifice();  // a point, of the shield first
};

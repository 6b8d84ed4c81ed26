// The dancer: from each blow a fan flies on to the next enemy.
#pragma once
#include "characters/player.h"
#include "heroes/homing_projectile_move.h"
#include "heroes/player_attack.h"

class Player_Dancer : public Player {
public:
    // By skin.
    List<Projectiles> SkillProjectilesType{Projectiles::Projectile_Fan, Projectiles::Projectile_FanSkin1, Projectiles::Projectile_FanSkin1};
    List<Particles> PassiveFanType{Particles::DancerPassiveFan, Particles::DancerPassiveFanSkin1, Particles::DancerPassiveFanSkin1};
    float skillDamageRate = 0.5f;  // of the first fan of a chain, and of the skill's
    int dancerFanCount = 1;        // most fans in a chain

    void LevelInit() override;
    void UltimateSkillA() override;
    void UltimateSkillB() override;
    void ShotLands(const Projectile& fan, Character& target) override;

private:
    FIELDS(SkillProjectilesType, PassiveFanType)
};

class Player_Dancer_Attack : public AttackOf<Player_Dancer> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;
    // A fan has landed. It was so far on in its chain, and so many have followed it from the dancer's hand.
    void FanLands(Ref<Character> target, int fanLv3Count, int fanLv5Count);

protected:
    void StartSkill() override { Target = &Hero(); }  // the blow needs nobody else

private:
    void ThrowFan(Vec2 from, Ref<Character> target, float rate, int fanLv3Count, int fanLv5Count);
    void FindFanTarget(const Character& attackedEnemy, int fanLv3Count);
    Routine DancerLevel5AttackCo(Ref<Character> target, int fanLv5Count);
};

class DancerFanMove : public HomingProjectileMove {
public:
    Ref<Player_Dancer_Attack> playerAttack;
    int fanLv3Count = 0, fanLv5Count = 0;

protected:
    void Strike() override;
};

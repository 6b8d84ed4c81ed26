// The archer: shoots where he looks, again and again while the press is held. Every few shots a stronger arrow flies.
#pragma once
#include "characters/player.h"
#include "core/pools/pool_kinds.h"
#include "heroes/player_attack.h"

class Player_Archer : public Player {
public:
    float skillDamageRate = 2;
    int SkillProjectilesCount = 5;  // shots until the strong one, which counts too
    int AttackCount = 0;
    List<Projectiles> AttackProjectilesType{Projectiles::Projectile_Arrow};  // by skin
    List<Projectiles> SkillProjectilesType{Projectiles::Projectile_MagicArrow};

    void LevelInit() override;
    void ShotLands(const Projectile& arrow, Character& target) override;

private:
    FIELDS(AttackProjectilesType, SkillProjectilesType)
};

class Player_Archer_Attack : public AttackOf<Player_Archer> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;
    void OnFire(Ref<Character> target) override;
    void OnSkillFire(Ref<Character> target) override { SkillAttack(target); }

protected:
    bool ChargesSkill() const override { return false; }
};

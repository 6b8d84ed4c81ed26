// The gunner: the longer he shoots, the faster. A kill steadies his aim for a while.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Gunner : public Player {
public:
    int AttackCount = 0;                                                          // shots since the press is held
    float skillActiveTime = 1, skillActiveTimer = 0;                              // of the steady aim
    bool missProjectile = false;                                                  // the last one missed: the next won't
    List<Projectiles> AttackProjectilesType{Projectiles::Projectile_GunnerSlug};  // by skin

    void LevelInit() override;
    void AttackStop() override;
    bool ShotMisses(bool byChance) override;
    void Accelerate();  // with each shot
    void AimSkill();

protected:
    void Update() override;
    float LastDamageRate() override { return ultimateAttackDamageRate; }
    float OwnDelayRate() const override { return PlusAttackDelayTime; }

private:
    float ultimateAttackDamageRate = 1, PlusAttackDelayTime = 1;
    Ref<Object> skillCooldown, aimBuffParticle;

    FIELDS(AttackProjectilesType, skillCooldown, aimBuffParticle)
};

class Player_Gunner_Attack : public AttackOf<Player_Gunner> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void OnFire(Ref<Character> target) override;

protected:
    bool ChargesSkill() const override { return false; }
    void Killed(Ref<Character> target, const Blow& blow) override;
};

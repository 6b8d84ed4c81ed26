// The queen: for a petal she dashes through everybody to the far end. Later blades fly after her blows, and her likenesses
// strike once more.
#pragma once
#include "characters/player.h"
#include "heroes/homing_projectile_move.h"
#include "heroes/player_attack.h"
#include "heroes/tokens.h"

class Player_Queen : public Player {
public:
    List<Particles> QueenSlashType{Particles::QueenSlash}, CloneAttackType{Particles::EclipseSlash};  // by skin
    Ref<Tokens> petals;
    float skillDamageRate = 3;
    bool isAfterImage = false;  // she leaves her likeness behind

    void LevelInit() override;
    bool FeedsSkill() const override { return petals->Count() > 0; }
    void UltimateSkillA() override;
    void UltimateSkillB() override;
    void ResetStock() override;
    void HPDecrease() override;
    void RollClone(Ref<Character> target);  // may strike it once more

protected:
    void Update() override;

private:
    Routine CloneAttack(Ref<Character> target, int count);
    void LeaveLikeness();

    float petalGetTime = 20, petalGetTimer = 0, sinceLikeness_ = 0;
    int cloneCountMax = 1;

    FIELDS(QueenSlashType, CloneAttackType, petals)
};

class Player_Queen_Attack : public AttackOf<Player_Queen> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;

protected:
    Routine Skill() override;
    void Killed(Ref<Character> target, const Blow& blow) override;

private:
    bool MayCross(const Shared<Node>& cell) const;
    void StrikeAt(const Shared<Node>& cell);
    Routine Dash(List<Shared<Node>> way);
    Routine QueenSlash();

    bool petalRecovery = false;  // the petal comes back with the first kill
};

// Shows one of her likenesses at each strike.
class QueenClone : public Component {
protected:
    void Enable() override;

private:
    List<Ref<Object>> clones;

    FIELDS(clones)
};

// The blade that follows.
class QueenSlashMove : public HomingProjectileMove {
protected:
    void Strike() override;
};

// The one way in which enemies hurt the hero. His defences are asked in a fixed order; the first that holds ends the blow.
#pragma once
#include <optional>

#include "core/pools/pool_kinds.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class Enemy;
struct Loss;

class EnemyAttack : public Component {
public:
    // From a place: a monk on guard may face it. Without a place the blow has no side.
    void Attack(Vec2 attackerPosition) { Attack(attackerPosition, OwnDamage()); }
    void Attack(Vec2 attackerPosition, int damage) { Strike(damage, attackerPosition); }
    void Attack() { AttackNoGuard(OwnDamage()); }
    void AttackNoGuard(int damage) { Strike(damage, std::nullopt); }

    // What neither guard nor armour holds, only a barrier; it may confuse him besides.
    void StrikeThrough(int damage, float confusedTime = 0);

    // A shot asks the hero's shield before it strikes.
    static bool BlocksShot();
    static void ShowBlock(Particles particle);

    // The attack animation's blow: hits the hero if he stands on one of the cells that were chosen.
    void Hit();

protected:
    void Create() override;

private:
    int OwnDamage() const;
    Loss By(int damage) const;
    void Strike(int damage, std::optional<Vec2> from);
    int Changed(int damage) const;  // by the hero's relics
    bool Blocks(int damage);
    static bool RaisesShield();
    static void AnswerBlock();
    void AnswerBlow(int damage);
    void ShowStrike() const;
    void ShowMiss() const;

    Ref<Enemy> _enemy;
    bool _isMelleType = true;  // shots don't meet thorns

    CALLS(EnemyAttack, Hit)
};

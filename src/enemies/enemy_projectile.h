// A shot of an enemy, which flies straight, or a bomb, which falls onto its mark. A mirror shield sends a shot back.
#pragma once
#include "characters/direction.h"
#include "core/pools/pool_kinds.h"
#include "engine/physics/collider.h"

class Enemy;
class Enemy_LongDistance;
class Player;

class EnemyProjectile : public Component {
public:
    Ref<Enemy_LongDistance> enemy;                           // who shot it; set before it is switched on
    void SetDirection(Direction direction, float turn = 0);  // turned by so many degrees from it

    bool falls = false;  // a bomb that hangs in the air: set before it is switched on
    void Burst();        // it has landed
    void Return();       // to its pool

protected:
    void Enable() override;
    void Update() override;
    void ContactEnter(Collider& other) override;

private:
    Routine Fly();
    void MeetsHero(Player& hero);
    bool SendsBack();
    void MeetsEnemy(Enemy& target);  // on its way back
    void ShowHit(Vec2 position) const;

    Direction direction = Direction::Common;
    bool reflect = false;  // it has been sent back
    bool isUnderWay_ = false;
    EnemyProjectiles kind_ = EnemyProjectiles::Total;
    float age_ = 0;

    bool _isAutoDestroy = false;    // a bomb: contacts don't end it, its time does
    float colliderOffTime = 0.15f;  // a bomb hurts no longer than this
    float destroyTime = 1;
    bool _isPlayAttackParticle = true;
    Particles attackParticle = Particles::MagicAttack_01;

    FIELDS(_isAutoDestroy, colliderOffTime, destroyTime, _isPlayAttackParticle, attackParticle)
};

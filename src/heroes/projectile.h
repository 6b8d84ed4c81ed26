// A shot of the hero that flies straight: arrows, bullets, axes. It strikes what it touches, breaks pots, and goes back
// to its pool.
#pragma once
#include <limits>

#include "characters/direction.h"
#include "core/pools/pool_kinds.h"
#include "engine/physics/collider.h"
#include "grid/node.h"

class Character;
class Enemy;
class PlayerAttack;

class Projectile : public Component {
public:
    // Set by the shooter before it is switched on.
    Shared<Node> firstNode;  // nothing is struck there, and the range counts from it
    Ref<PlayerAttack> playerAttack;
    int damage = 1, attackProjectilesSpeed = 10;  // cells a second
    float accuracy = 100, distance = std::numeric_limits<float>::infinity();
    uint32_t attackCheckLayer = 0;
    bool isPlayerAttack = true, isPierce = false;
    bool isPlainShot = false;  // what the hero shoots all day, and not a skill or a relic
    int pierceMaxCount = -1;
    void SetDirection(Direction direction);

    Projectiles projectilesType = Projectiles::Projectile_Arrow;
    bool IsProjectileNoSpread() const;

protected:
    void Enable() override;
    void ContactEnter(Collider& other) override;

    virtual void Strike(Character& target, Vec2 place);
    virtual bool Pierces(Enemy*, bool isStruck) { return isStruck; }  // on to the next, if it may pass at all
    virtual float DamageRate() const { return 1; }
    virtual void Return();                                        // to its pool
    bool EndFlight() { return std::exchange(isFlying_, false); }  // tells whether it was flying
    int Pierced() const { return pierceCount_; }                  // enemies through whom it has passed

private:
    Routine Fly();
    bool IsPastItsRange() const;
    // Each tells whether it struck somebody.
    bool Meets(Object& other);
    bool MeetsEnemy(Character& enemy);
    bool MeetsCore(const Shared<Node>& cell);
    bool Misses(Vec2 place) const;

    Direction direction_ = Direction::Up;
    int pierceCount_ = 0;
    bool isFlying_ = false;
    Particles attackParticle = Particles::Attack_01;

    FIELDS(projectilesType, attackParticle, attackProjectilesSpeed)
};

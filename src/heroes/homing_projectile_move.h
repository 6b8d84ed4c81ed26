// Small missiles that heroes and relics send after one enemy: they fly to it, strike it once, and vanish. Their launcher
// sets them up before they are switched on.
#pragma once
#include "characters/character.h"
#include "core/pools/object_pool_manager.h"

class HomingProjectileMove : public Component {
public:
    Ref<Character> target;
    Shared<Node> targetNode;  // of the ghost king, who is struck at his core
    int damage = 1;

protected:
    void Enable() override;

    virtual Routine Launch();  // before it turns to its target
    virtual void Strike();
    virtual bool FliesOn() { return false; }  // to another target, once it has struck
    virtual void Return();                    // to its pool
    Routine Track();

private:
    Routine Fly();

    float flightTime = 0.5f;
    Particles particleType = Particles::Total;

    FIELDS(flightTime, particleType)
};

// Sends a missile of that kind; `set` does what only this kind needs.
template <class Move, class Kind>
void Send(Kind kind, Vec2 from, Ref<Character> target, int damage, const std::function<void(Move&)>& set = nullptr) {
    Singletons::objectPoolManager->PopFromPool(kind, from, [&](Object& missile) {
        auto move = missile.Get<Move>();
        move->target = target;
        move->targetNode = nullptr;
        move->damage = damage;
        if (set) set(*move);
    });
}

class BoomerangMove : public HomingProjectileMove {};

// Leaps on to others who stand near.
class ShurikenMove : public HomingProjectileMove {
public:
    int hitCount = 2;  // leaps left

protected:
    bool FliesOn() override;
};

// Poisons for good; when its victim dies, others come of it.
class PoisonBeadMove : public HomingProjectileMove {
protected:
    void Strike() override;
};

// Kills as the hero himself does.
class SpiritHandAxeMove : public HomingProjectileMove {
protected:
    void Strike() override;
};

// Falls on its target from above the hero, and bursts.
class ProjectileStarMove : public HomingProjectileMove {
protected:
    void Return() override;

private:
    Projectiles projectilesType = Projectiles::Projectile_Star;

    FIELDS(projectilesType)
};

// Rises from the dead and seeks an enemy for itself.
class ProjectileSoulCageMove : public ProjectileStarMove {
public:
    float dirAngle = 0;  // in which it rises

protected:
    Routine Launch() override;
};

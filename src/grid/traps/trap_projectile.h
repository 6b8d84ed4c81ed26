// The shot of a trap. It flies straight on and ends on whatever it touches.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/traps/trap_fire.h"

class Player;

class TrapProjectile : public Component {
public:
    Ref<Trap_Fire> trap;   // whose shot it is
    bool reflect = false;  // a shield has sent it back
    void SetDirection(Direction dir);

protected:
    void Enable() override;
    void Disable() override { reflect = false; }
    void ContactEnter(Collider& other) override;

private:
    Routine Fly();
    bool HitsHero(Player& hero);  // false when it was sent back
    void HitsEnemy(Character& enemy);
    void AnswerBlock();
    void ReturnToPool();

    Direction direction = Direction::Up;
    Ref<SpriteRenderer> thisRenderer;
    Particles attackParticle = Particles::Attack_01;

    FIELDS(thisRenderer, attackParticle)
};

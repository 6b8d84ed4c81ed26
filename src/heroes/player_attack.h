// How a hero strikes. The controller chooses the target and starts the animation; its events deal the blow. What all
// heroes share stands here, each kind puts in its own steps.
#pragma once
#include "characters/character.h"

class Player;

class PlayerAttack : public Component {
public:
    uint32_t attackCheckLayer = 0, skillCheckLayer = 0;  // whom blows and skills may hit
    Ref<Character> Target;                 // of the pending blow

    // Chooses whom the blow will reach: whoever stands there, if the hero's chances allow it.
    virtual void Aim(const Shared<Node>& cell);
    void AimAtCore(const Shared<Node>& cell);

    virtual void Attack(Ref<Character> target, int damage) = 0;
    virtual void SkillAttack(Ref<Character> target) = 0;
    virtual void OnHit(Ref<Character>) {}
    virtual void OnSkillHit(Ref<Character>) {}
    virtual void OnFire(Ref<Character>) {}
    virtual void OnSkillFire(Ref<Character>) {}

    // The animation's events.
    void Hit();
    void SkillHit();
    void Fire();
    void SkillFire();

private:
    CALLS(PlayerAttack, Hit, SkillHit, Fire, SkillFire)
};

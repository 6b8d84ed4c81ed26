// The void knight. Lightning falls where the hero stands or anywhere in the hall, and rays shoot from him through it.
#pragma once
#include "bosses/boss.h"

class Boss_VoidKnight : public Boss {
protected:
    void Enable() override;
    Routine Blow() override;  // which may shake the ground again and again

private:
    Routine Volley();
    Routine Thunder(Shared<Node> target);
    Routine Rays();
    Routine ExplosionAttack(List<Shared<Node>> cells, Shared<Node> middle);

    float skillTime = 10, thunderTime = 7;           // the pause before the rays and before a volley
    float thunder1Time = 0.5f, thunder2Time = 0.1f;  // between two strokes at the hero, and at random
    int explosionAttackCount = 0;
    Particles thunderParticle = Particles::VoidThunder, rayParticle = Particles::VoidLay;
    int volleys_ = 0;

    FIELDS(skillTime, thunderTime, thunder1Time, thunder2Time, explosionAttackCount, thunderParticle, rayParticle)
};

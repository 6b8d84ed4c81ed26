// The ghost king. No blow reaches him where he floats: his heart stands elsewhere in the room. Each time it is struck it
// hides anew, and he appears beside the hero.
#pragma once
#include "bosses/boss.h"

class Boss_Ghost_Core;

class Boss_Ghost : public Boss {
public:
    bool IsAttackAble() const override { return false; }
    bool IsAttackAbleVision() const override { return true; }  // whatever is meant for him comes through his heart
    void HPDecrease() override;
    void BlowLanded() override;

protected:
    void Enable() override;
    void Disable() override;
    void Fallen() override;
    float ExtraWound() const override;
    bool SharesDamage() const override { return false; }  // his wounds are his own

private:
    Routine CoreReposition();
    void AppearBesideHero();

    Ref<Boss_Ghost_Core> core;

    FIELDS(core)
};

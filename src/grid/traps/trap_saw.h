// A saw that runs to and fro on its rail. Whoever touches it is hurt each second.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/traps/trap.h"

class Trap_Saw : public Trap {
protected:
    void Enable() override;
    void ContactEnter(Collider& other) override;
    void ContactExit(Collider& other) override;

private:
    Routine SawMoveCoroutine();
    Routine SawAttackCoroutine();
    bool StandsStill() const;

    std::string hitText = "Saw";  // what the hero fell to
    int _sawDamage = 1;
    float _sawSpeed = 1;               // cells a second
    int _sawStartX = 0, _sawEndX = 3;  // the ends of its rail, beside its parent
    bool isMove = true;
    Ref<Character> onTrap;  // who touches it

    FIELDS(hitText, _sawDamage, _sawSpeed, _sawStartX, _sawEndX)
};

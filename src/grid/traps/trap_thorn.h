// Spikes that rise from the floor. They show themselves for a second before they hurt.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/traps/trap.h"

class Trap_Thorn : public Trap {
protected:
    void Enable() override;
    void ContactEnter(Collider& other) override;
    void ContactExit(Collider& other) override;

private:
    Routine SpearAttackCoroutine();
    void Strike();

    float _spearTime = 2, _spearStartDelay = 0;  // seconds they stay down, and before the first time
    int _spearDamage = 1;
    bool _isAttack = false;  // they are up
    Ref<Character> onTrap;   // who stands on them

    FIELDS(_spearTime, _spearStartDelay, _spearDamage)
};

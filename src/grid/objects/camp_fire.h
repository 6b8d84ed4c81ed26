// A camp fire: in the lobby heroes are chosen at it, in the dungeon it is the place to come back to.
#pragma once
#include "engine/animation/animator.h"
#include "grid/objects/usable.h"

class CampFire : public Usable {
public:
    Ref<Animator> animator;  // of the skin that it wears
    bool IsOn() const { return _isOn; }

    void Use(PlayerMove& hero) override;
    void FireOn(bool lobby);  // `lobby` only lights it
    void ResetFire();         // looks lit again, if it is

private:
    bool MayBeLit() const;

    bool _isOn = false;
    Ref<Object> lights;

    FIELDS(animator, lights)
};

// A camp fire: in the lobby heroes are chosen at it, in the dungeon it is the place to come back to.
#pragma once
#include "engine/animation/animator.h"
#include "grid/objects/usable.h"

class CampFire : public Usable {
public:
    bool isOn = false;
    void Use(PlayerMove& hero) override;
    void FireOn(bool lobby);

private:
    Ref<Object> fire;                      // flames and their light

    FIELDS(fire)
};

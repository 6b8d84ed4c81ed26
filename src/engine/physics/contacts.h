// Finds which colliders touch, in each physics step. Entering is also reported when a collider is switched on inside
// another, leaving when one is switched off or destroyed. All are told in the order in which the colliders joined.
#pragma once
#include <cstdint>
#include <vector>

#include "engine/physics/collider.h"

class Contacts {
public:
    static void Step();
    static void Join(Collider& collider);   // it was switched on: it takes part from the next step on
    static void Leave(Collider& collider);  // it was switched off: ends its contacts now
    static std::vector<Ref<Collider>> At(Vec2 worldPoint, uint32_t layers = ~0u);
    static void Reset();

private:
    static void Tell(Ref<Collider> one, Ref<Collider> other, bool entered);
    static void TellSide(Ref<Collider> collider, Ref<Collider> other, bool entered);
    static void TellObject(Ref<Object> object, Ref<Collider> other, bool entered);
};

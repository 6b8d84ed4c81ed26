/*
 * Each test builds a fresh Shape from the object's present place; switching on or off joins or
 * leaves Contacts.
 */
#include "engine/physics/collider.h"

#include "engine/physics/contacts.h"
#include "engine/physics/shape.h"

COMPONENT(Collider)

bool Collider::Contains(Vec2 worldPoint) const { return Shape(*this).Contains(worldPoint); }
bool Collider::Overlaps(const Collider& other) const { return Shape(*this).Overlaps(Shape(other)); }

void Collider::Enable() { Contacts::Join(*this); }
void Collider::Disable() { Contacts::Leave(*this); }

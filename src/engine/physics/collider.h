// A trigger area: a box or a circle, which may turn with its object. It never pushes, it only reports contacts to the
// components of its object and, with `relay`, to those of its parent.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class Collider : public Component {
public:
    Vec2 size{1, 1}, offset{0, 0};
    float radius = 0;    // above 0 it is a circle
    bool relay = false;  // the parent's components hear of its contacts too

    bool Contains(Vec2 worldPoint) const;
    bool Overlaps(const Collider& other) const;

protected:
    void Enable() override;
    void Disable() override;

private:
    FIELDS(size, offset, radius, relay)
};

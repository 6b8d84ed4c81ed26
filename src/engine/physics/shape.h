// A collider as it stands in the world at this moment.
#pragma once
#include <array>

#include "engine/base/vectors.h"

class Collider;

class Shape {
public:
    explicit Shape(const Collider& collider);
    bool Overlaps(const Shape& other) const;  // touching edges don't count
    bool Contains(Vec2 point) const;

    float Left() const { return center_.x - reach_.x; }
    float Right() const { return center_.x + reach_.x; }
    bool MayOverlap(const Shape& other) const;  // their upright frames do

private:
    bool BoxesOverlap(const Shape& other) const;
    bool NearerThan(Vec2 point, float distance) const;

    Vec2 center_, half_{0, 0}, reach_;  // half the sides, and half the upright frame
    Vec2 right_{1, 0}, up_{0, 1};       // the directions of its sides
    float radius_ = 0;                  // above 0 it is a circle
};

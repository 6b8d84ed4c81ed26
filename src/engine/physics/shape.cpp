/*
 * Works out a collider's centre, half sides and directions in the world once, then tests with
 * these alone. Overlaps first compares the upright frames, which is cheap, and only then measures
 * exactly. A circle keeps half sides of zero, so NearerThan serves boxes and circles alike.
 */
#include "engine/physics/shape.h"

#include <cmath>
#include <numbers>

#include "engine/physics/collider.h"

namespace {
// Neighbouring cells share an edge; rounding must not make that a contact.
constexpr float slack = 0.001f;

float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
}  // namespace

Shape::Shape(const Collider& collider) {
    const Object& object = collider.object();
    Vec2 scale = object.WorldScale();
    // A mirrored object has a negative scale, which would make the half sides negative.
    scale = {std::abs(scale.x), std::abs(scale.y)};
    center_ = object.ToWorld(collider.offset);
    if (collider.radius > 0) {
        // The larger scale counts, so a circle stays one: radius 0.5 scaled by 2 and 1 becomes 1.
        radius_ = collider.radius * std::max(scale.x, scale.y);
        reach_ = {radius_, radius_};
        return;
    }
    half_ = collider.size * scale * 0.5f;
    reach_ = half_;
    if (float degrees = object.Rotation(); degrees != 0) {
        float angle = degrees * std::numbers::pi_v<float> / 180;
        right_ = {std::cos(angle), std::sin(angle)};
        up_ = {-right_.y, right_.x};
        // The upright frame around the turned box: halves of 2 and 1, turned by 90 degrees, reach
        // 1 and 2.
        reach_ = {std::abs(right_.x) * half_.x + std::abs(up_.x) * half_.y, std::abs(right_.y) * half_.x + std::abs(up_.y) * half_.y};
    }
}

bool Shape::MayOverlap(const Shape& other) const {
    Vec2 apart = center_ - other.center_, reach = reach_ + other.reach_;
    return std::abs(apart.x) < reach.x - slack && std::abs(apart.y) < reach.y - slack;
}

bool Shape::Overlaps(const Shape& other) const {
    if (!MayOverlap(other)) return false;
    if (radius_ > 0) return other.NearerThan(center_, radius_);
    if (other.radius_ > 0) return NearerThan(other.center_, other.radius_);
    return BoxesOverlap(other);
}

bool Shape::Contains(Vec2 point) const {
    Vec2 from = point - center_;
    if (radius_ > 0) return Dot(from, from) <= radius_ * radius_;
    // Measured along the box's own sides. Unlike in Overlaps, the edge counts.
    return std::abs(Dot(from, right_)) <= half_.x && std::abs(Dot(from, up_)) <= half_.y;
}

// Its edge is nearer to the point than that, or the point lies inside.
bool Shape::NearerThan(Vec2 point, float distance) const {
    Vec2 from = point - center_;
    // How far the point lies outside along each side, 0 if within. For halves of 1 and a point 4
    // and 5 away, that is 3 and 4, so the distance is 5.
    Vec2 beyond{std::max(0.0f, std::abs(Dot(from, right_)) - half_.x), std::max(0.0f, std::abs(Dot(from, up_)) - half_.y)};
    float reach = distance + radius_ - slack;
    return Dot(beyond, beyond) < reach * reach;
}

// Two boxes are apart when they are apart along one of their sides.
bool Shape::BoxesOverlap(const Shape& other) const {
    Vec2 apart = other.center_ - center_;
    for (Vec2 axis : {right_, up_, other.right_, other.up_}) {
        // Half the widths of both boxes as seen along this axis; a gap on one axis is enough to
        // part them.
        float reach = half_.x * std::abs(Dot(right_, axis)) + half_.y * std::abs(Dot(up_, axis)) +
                      other.half_.x * std::abs(Dot(other.right_, axis)) + other.half_.y * std::abs(Dot(other.up_, axis));
        if (std::abs(Dot(apart, axis)) >= reach - slack) return false;
    }
    return true;
}

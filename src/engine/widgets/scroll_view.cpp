#include "engine/widgets/scroll_view.h"

#include <glm/common.hpp>

#include "engine/time/clock.h"

COMPONENT(ScrollView)

namespace {
constexpr float WheelStep = 24;       // canvas units a notch
constexpr float Braking = 4;          // the higher, the sooner it rests; a second's worth as an exponent
constexpr float SpringBack = 14;      // the same for returning from beyond an end
constexpr float Resistance = 0.4f;    // how much of a pull beyond an end counts
constexpr float Rest = 2;             // units a second that no longer count as moving
constexpr float Gliding = 30;         // units a second at which a touch halts it instead of clicking
constexpr float SpeedMemory = 0.05f;  // seconds over which the finger's speed is averaged

Rect& BoxAround(const Object& content) { return Rect::Of(*content.Parent()); }
}  // namespace

Vec2 ScrollView::Range() const {
    Vec2 more = Rect::Of(*content).FullSize() * content->Scale() - BoxAround(*content).FullSize();
    return {horizontal ? std::max(0.0f, more.x) : 0, vertical ? std::max(0.0f, more.y) : 0};
}

// The content's upper left corner, seen from that of the window. Both are measured in the window's own space.
Vec2 ScrollView::Scrolled() const {
    Rect &inner = Rect::Of(*content), &outer = BoxAround(*content);
    Vec2 place = content->Parent()->ToLocal(content->Position());
    Vec2 size = inner.FullSize() * content->Scale();
    float left = place.x - inner.pivot.x * size.x + outer.pivot.x * outer.FullSize().x;
    float top = place.y + (1 - inner.pivot.y) * size.y - (1 - outer.pivot.y) * outer.FullSize().y;
    return {-left, top};
}

void ScrollView::Scroll(Vec2 to) {
    Vec2 way = to - Scrolled();
    content->LocalPosition(content->LocalPosition() + Vec2(horizontal ? -way.x : 0, vertical ? way.y : 0));
}

float ScrollView::Position() const {
    if (!content) return 1;
    Vec2 range = Range(), scrolled = Scrolled();
    float whole = vertical ? range.y : range.x;
    return whole > 0 ? std::clamp(1 - (vertical ? scrolled.y : scrolled.x) / whole, 0.0f, 1.0f) : 1;
}

void ScrollView::Position(float position) {
    if (!content) return;
    BoxAround(*content).LayoutNow();  // the content may just have been filled
    speed_ = {0, 0};
    Scroll(Range() * (1 - position));
}

void ScrollView::Drag(Vec2 distance) {
    held_ = true;
    dragged_ += distance;
    if (!content) return;
    Vec2 scrolled = Scrolled(), range = Range(), way{-distance.x, distance.y};
    for (int axis = 0; axis < 2; ++axis) {
        bool beyond = scrolled[axis] < 0 || scrolled[axis] > range[axis];
        scrolled[axis] += way[axis] * (beyond ? Resistance : 1);
    }
    Scroll(scrolled);
}

void ScrollView::LetGo() {
    held_ = false;
    dragged_ = {0, 0};
}

bool ScrollView::Halt() {
    Vec2 speed = std::exchange(speed_, Vec2(0, 0));
    return std::abs(speed.x) + std::abs(speed.y) > Gliding;
}

void ScrollView::Wheel(float notches) {
    if (!content) return;
    speed_ = {0, 0};
    Vec2 way = vertical ? Vec2(0, -notches) : Vec2(-notches, 0);
    Scroll(glm::clamp(Scrolled() + way * WheelStep, Vec2(0, 0), Range()));
}

void ScrollView::Disable() {
    held_ = false;
    speed_ = dragged_ = {0, 0};
}

// Runs on by itself and comes back from beyond its ends, also while the game is paused.
void ScrollView::Update() {
    float seconds = Time::RealDelta();
    if (!content || seconds <= 0) return;
    if (held_) {
        float newer = std::min(1.0f, seconds / SpeedMemory);
        speed_ += (Vec2(-dragged_.x, dragged_.y) / seconds - speed_) * newer;
        dragged_ = {0, 0};
        return;
    }
    Vec2 scrolled = Scrolled(), inside = glm::clamp(scrolled, Vec2(0, 0), Range()), next = scrolled;
    for (int axis = 0; axis < 2; ++axis) {
        if (scrolled[axis] != inside[axis]) {
            speed_[axis] = 0;
            next[axis] += (inside[axis] - scrolled[axis]) * std::min(1.0f, SpringBack * seconds);
            if (std::abs(next[axis] - inside[axis]) < 0.1f) next[axis] = inside[axis];
        } else if (std::abs(speed_[axis]) > Rest) {
            next[axis] += speed_[axis] * seconds;
            speed_[axis] *= std::exp(-Braking * seconds);
        } else {
            speed_[axis] = 0;
        }
    }
    if (next != scrolled) Scroll(next);
}

#include "engine/widgets/rect.h"

#include "engine/widgets/canvas.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/slider.h"

COMPONENT(Rect)

Rect& Rect::Of(Object& object) {
    if (Rect* rect = object.CanvasRect()) return *rect;
    Rect& rect = object.Add<Rect>();
    rect.stretch = {1, 1};
    return rect;
}

const WidgetParts& Rect::Parts() {
    parts_.Update(object());
    return parts_;
}

Rect* Rect::Above() const {
    Object* parent = object().Parent();
    while (parent && !parent->CanvasRect()) parent = parent->Parent();
    return parent ? parent->CanvasRect() : nullptr;
}

// A widget that is switched on has its box before the game's handlers ask for it.
void Rect::Enable() { FollowParent(); }

void Rect::FollowParent() {
    Rect* above = Above();
    if (above && !Parts().canvas) FindBox(above->fullSize_, above->pivot);
}

void Rect::LayoutNow() {
    std::vector<Rect*> path;
    for (Rect* rect = this; rect && !rect->Parts().canvas; rect = rect->Above()) path.push_back(rect);
    for (size_t i = path.size(); i-- > 0;) path[i]->FollowParent();
    LayoutBelow();
}

void Rect::FindBox(Vec2 parentSize, Vec2 parentPivot) {
    fullSize_ = size + stretch * parentSize;
    PutAt((anchor - parentPivot) * parentSize);
}

// What stretches with the parent still does: only the own part changes.
bool Rect::Resize(Vec2 fullSize) {
    Vec2 change = fullSize - fullSize_;
    if (std::abs(change.x) + std::abs(change.y) < 0.01f) return false;
    size += change;
    fullSize_ = fullSize;
    return true;
}

void Rect::Layout(Vec2 parentSize, Vec2 parentPivot) {
    FindBox(parentSize, parentPivot);
    LayoutBelow();
}

void Rect::LayoutBelow() {
    if (Parts().safeArea) parts_.safeArea->Narrow(*this);
    if (parts_.slider) parts_.slider->Show();
    LayoutChildren();
    if (parts_.fitter && parts_.fitter->IsOn() && parts_.fitter->Adapt(*this)) LayoutChildren();
}

void Rect::LayoutChildren() {
    auto& children = object().Children();
    for (size_t i = 0; i < children.size(); ++i) {
        if (!children[i]->IsOn()) continue;
        Rect& child = Of(*children[i]);
        if (!child.Parts().canvas) child.Layout(fullSize_, pivot);
    }
    if (parts_.grid && parts_.grid->IsOn()) parts_.grid->Place(*this);
    if (parts_.stack && parts_.stack->IsOn()) parts_.stack->Place(*this);
}

std::array<Vec2, 4> Rect::Corners() const {
    Vec2 low = -pivot * fullSize_, high = low + fullSize_;
    return {object().ToWorld(low), object().ToWorld({high.x, low.y}), object().ToWorld(high), object().ToWorld({low.x, high.y})};
}

Vec2 Rect::LowerLeft() const {
    auto corners = Corners();
    return {std::min({corners[0].x, corners[1].x, corners[2].x, corners[3].x}),
            std::min({corners[0].y, corners[1].y, corners[2].y, corners[3].y})};
}

Vec2 Rect::UpperRight() const {
    auto corners = Corners();
    return {std::max({corners[0].x, corners[1].x, corners[2].x, corners[3].x}),
            std::max({corners[0].y, corners[1].y, corners[2].y, corners[3].y})};
}

bool Rect::Contains(Vec2 canvasPoint) const {
    Vec2 scale = object().WorldScale();
    if (scale.x == 0 || scale.y == 0) return false;
    Vec2 point = object().ToLocal(canvasPoint) + pivot * fullSize_;
    return point.x >= 0 && point.y >= 0 && point.x < fullSize_.x && point.y < fullSize_.y;
}

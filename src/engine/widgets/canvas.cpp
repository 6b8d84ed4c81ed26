#include "engine/widgets/canvas.h"

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/pointing.h"
#include "engine/widgets/widget_painter.h"

COMPONENT(Canvas)

namespace {
std::vector<Ref<Canvas>> canvases;

// The box around it cuts off what sticks out.
bool Cuts(const WidgetParts& parts) { return parts.scrollView || (parts.image && parts.image->mask && !parts.image->maskOutside); }

// A picture says itself whether it takes presses; without one a widget does that reacts to them.
bool TakesPresses(const WidgetParts& parts) {
    if (auto* image = parts.image) return image->Active() && image->visible && image->takesPresses;
    return parts.ReactsToPresses() || parts.scrollView;
}

Ref<Object> TopmostAt(Object& object, Vec2 point) {
    if (!object.Active() || object.IsDestroyed()) return {};
    Rect& rect = Rect::Of(object);
    auto& parts = rect.Parts();
    if (parts.group && parts.group->IsOn() && !parts.group->blocksRaycasts) return {};
    bool contains = rect.Contains(point);
    if (Cuts(parts) && !contains) return {};
    auto& children = object.Children();
    for (size_t i = children.size(); i-- > 0;) {
        Rect* child = children[i]->CanvasRect();
        if (child && child->Parts().canvas) continue;
        if (auto found = TopmostAt(*children[i], point)) return found;
    }
    return contains && TakesPresses(parts) ? Ref<Object>(object) : Ref<Object>();
}
}  // namespace

float Canvas::UnitSize() { return Screen::PixelSize(); }
float Canvas::Height() { return std::max(LeastHeight, float(Screen::Height()) / UnitSize()); }

// A window wider than the canvas has bars at its sides.
Vec2 Canvas::ToScreen(Vec2 canvasPoint) { return canvasPoint * UnitSize() + Vec2(Screen::SideBar(), 0); }
Vec2 Canvas::FromScreen(Vec2 screenPoint) { return (screenPoint - ToScreen({0, 0})) / UnitSize(); }
Vec2 Canvas::FromWorld(Vec2 worldPoint) { return FromScreen(Camera::Main()->WorldToScreen(worldPoint)); }

Ref<Object> Canvas::ObjectAt(Vec2 canvasPoint) {
    auto all = All();
    for (size_t i = all.size(); i-- > 0;)
        if (auto found = TopmostAt(all[i]->object(), canvasPoint)) return found;
    return {};
}

// Of two with the same order, the one that was switched on last covers the other.
std::vector<Ref<Canvas>> Canvas::All() {
    auto isLower = [](auto& a, auto& b) { return a->order < b->order; };
    std::vector<Ref<Canvas>> all;
    for (auto& canvas : canvases)
        if (canvas) all.insert(std::upper_bound(all.begin(), all.end(), canvas, isLower), canvas);
    return all;
}

void Canvas::LayoutAll() {
    for (auto& canvas : All()) canvas->Layout();
}

void Canvas::JoinFrame() {
    Pointing::Reset();
    World::EachFrameBegin(&Pointing::Step);
    Screen::EachCanvasDraw(&WidgetPainter::PaintAll);
}

void Canvas::Enable() {
    canvases.push_back(this);
    Layout();
}
void Canvas::Disable() { std::erase(canvases, Ref<Canvas>(this)); }

// Its lower left lies in the screen's, whatever it hangs below.
void Canvas::Layout() {
    Rect& rect = Rect::Of(object());
    rect.pivot = rect.stretch = {0, 0};
    rect.size = rect.fullSize_ = {Width, Height()};
    rect.PutAt(object().Parent() ? object().Parent()->ToLocal({0, 0}) : Vec2(0, 0));
    rect.LayoutBelow();
}

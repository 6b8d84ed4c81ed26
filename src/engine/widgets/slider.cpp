#include "engine/widgets/slider.h"

#include "engine/widgets/image.h"
#include "engine/widgets/rect.h"

COMPONENT(Slider)

void Slider::Value(float to) {
    to = std::max(minimum, std::min(to, maximum));
    if (to == value) return;
    value = to;
    Show();
    change.Raise(*this);
}

void Slider::Show() {
    float part = Part();
    if (fillImage) fillImage->amount = part;
    if (knob) Rect::Of(*knob).anchor.x = part;
}

float Slider::Part() const { return maximum > minimum ? std::clamp((value - minimum) / (maximum - minimum), 0.0f, 1.0f) : 0; }

float Slider::PartAt(Vec2 canvasPoint) {
    Object& way = knob ? *knob->Parent() : object();
    Rect& rect = Rect::Of(way);
    float width = rect.FullSize().x;
    return width > 0 ? way.ToLocal(canvasPoint).x / width + rect.pivot.x : Part();
}

void Slider::Take(Vec2 canvasPoint) { grip = knob && Rect::Of(*knob).Contains(canvasPoint) ? PartAt(canvasPoint) - Part() : 0; }

void Slider::DragTo(Vec2 canvasPoint) { Value(minimum + std::clamp(PartAt(canvasPoint) - grip, 0.0f, 1.0f) * (maximum - minimum)); }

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
    float part = maximum > minimum ? std::clamp((value - minimum) / (maximum - minimum), 0.0f, 1.0f) : 0;
    if (fillImage) fillImage->amount = part;
    if (knob) Rect::Of(*knob).anchor.x = part;
}

void Slider::DragTo(Vec2 canvasPoint) {
    Rect& rect = Rect::Of(object());
    float width = rect.FullSize().x;
    if (width <= 0) return;
    float part = object().ToLocal(canvasPoint).x / width + rect.pivot.x;
    Value(minimum + std::clamp(part, 0.0f, 1.0f) * (maximum - minimum));
}

#include "engine/widgets/widget_parts.h"

#include "engine/objects/object.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/input_field.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"
#include "engine/widgets/toggle.h"

namespace {
template <class T>
bool Take(T*& part, Component& component) {
    auto* found = part ? nullptr : dynamic_cast<T*>(&component);
    if (found) part = found;
    return found != nullptr;
}
}  // namespace

void WidgetParts::Update(const Object& object) {
    auto& components = object.Components();
    for (; known_ < components.size(); ++known_) {
        Component& c = *components[known_];
        Take(image, c) || Take(text, c) || Take(button, c) || Take(pointerArea, c) || Take(group, c) || Take(canvas, c) ||
            Take(toggle, c) || Take(slider, c) || Take(inputField, c) || Take(scrollView, c) || Take(grid, c) || Take(stack, c) ||
            Take(fitter, c) || Take(safeArea, c);
    }
}

#include "engine/draw/world_text.h"

#include "engine/draw/painter.h"

COMPONENT(WorldText)

// The object's scale enlarges it smoothly; its own size keeps to the font's grid.
void WorldText::Paint(const View& view) const {
    float height = size * view.cell, stretch = object().WorldScale().y;
    if (text.empty() || color.a <= 0 || stretch <= 0) return;
    Vec2 area = Vec2(Painter::WidthOf(text, height), Painter::LineHeight(height)) * stretch;
    Painter::Write(text, view.ToScreen(object().Position()) - area / 2.0f,
                   {.size = height, .color = color, .outline = outline, .stretch = stretch});
}

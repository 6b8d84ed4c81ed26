#include "engine/draw/world_text.h"

#include "engine/draw/painter.h"
#include "engine/draw/pictures/font.h"
#include "engine/draw/screen.h"

COMPONENT(WorldText)

// The object's scale enlarges it smoothly; its own size keeps to the font's grid.
void WorldText::Paint(const View& view) const {
    float height = size * view.cell, stretch = object().WorldScale().y;
    if (text.empty() || color.a <= 0 || stretch <= 0) return;
    const std::string& shown = blocks ? Font::Blocks(text) : text;
    Vec2 area = Vec2(Painter::WidthOf(shown, height), Painter::LineHeight(height)) * stretch;
    Vec2 middle = view.ToScreen(object().Position()), corner = middle - area / 2.0f;
    float left = float(Screen::SideBar()), right = float(Screen::Width()) - left;
    if (middle.x > left && middle.x < right) corner.x = std::max(std::min(corner.x, right - area.x), left);  // it is read whole
    Painter::Write(shown, corner, {.size = height, .color = color, .outline = outline, .edge = edge, .stretch = stretch});
}

#include "core/view/debug.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/draw/camera.h"
#include "engine/draw/painter.h"
#include "engine/draw/screen.h"

namespace {
struct Line {
    Vec2 from, to;
    Color color;
};
std::vector<Line> lines;

void DrawAll() {
    for (auto& [from, to, color] : std::exchange(lines, {})) {
        Vec2 start = Camera::Main()->WorldToScreen(from), way = Camera::Main()->WorldToScreen(to) - start;
        Painter::Fill({start, {glm::length(way), Screen::PixelSize()}}, color, glm::degrees(std::atan2(way.y, way.x)), {0, 0});
    }
}
}  // namespace

void Debug::DrawLine(Vec2 from, Vec2 to, Color color) {
    static const bool joined = (Screen::EachCanvasDraw(&DrawAll), true);
    (void)joined;
    lines.push_back({from, to, color});
}

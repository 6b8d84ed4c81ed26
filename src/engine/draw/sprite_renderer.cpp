#include "engine/draw/sprite_renderer.h"

#include <glm/common.hpp>
#include <numbers>

#include "engine/draw/painter.h"
#include "engine/draw/pictures/picture_book.h"

COMPONENT(SpriteRenderer)

namespace {

Vec2 Turned(Vec2 v, float degrees) {
    if (degrees == 0) return v;
    float angle = degrees * std::numbers::pi_v<float> / 180, s = std::sin(angle), c = std::cos(angle);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}
}  // namespace

void SpriteRenderer::Paint(const View& view) const {
    Sprite shown = Shown();
    ::Color whole = color * pose.color;
    if (!shown || whole.a <= 0) return;
    if (tiled != Vec2(0, 0)) {
        Vec2 area = glm::max(glm::round(tiled * ArtPixelsACell), Vec2(1, 1));
        shown = Sprite(PictureBook::Repeated(*shown.Raw(), int(area.x), int(area.y)));
    }

    // An animator's clip turns a figure about its feet; the object turns it about its place.
    Vec2 scale = object().WorldScale() * pose.stretch;
    Vec2 size = shown.Size() / ArtPixelsACell * glm::abs(scale);
    Vec2 middle = pivot == Pivot::Feet ? Vec2(0, -0.5f) + Turned({0, size.y / 2}, pose.turn) : Vec2(0, 0);
    float turn = object().Rotation();
    middle = view.ToScreen(object().ToWorld(pose.move) + Turned(middle, turn));

    size *= view.cell;
    Painter::Draw(shown, {middle - size / 2.0f, size},
                  {.color = whole,
                   .look = look,
                   .tint = tint,
                   .flipX = flipX != (scale.x < 0),
                   .flipY = flipY != (scale.y < 0),
                   .turn = turn + pose.turn,
                   .flash = pose.flash,
                   .burn = burn});
}

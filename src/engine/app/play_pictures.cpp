// For the command `at` of play scripts: which pictures and texts are seen at a point, and who shows them.
#include <algorithm>
#include <cstdio>
#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

#include "engine/app/play.h"
#include "engine/draw/camera.h"
#include "engine/draw/pictures/picture_book.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_painter.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

namespace {
constexpr float seen = 0.3f;  // alpha

std::string OneLine(std::string text) {
    std::ranges::replace(text, '\n', ' ');
    return text;
}

void TellBelow(Object& object, Vec2 point) {
    for (auto& child : object.Children()) {
        if (!child->Active() || child->IsDestroyed()) continue;
        Rect& rect = Rect::Of(*child);
        auto& parts = rect.Parts();
        if (parts.canvas) continue;
        const bool contains = rect.Contains(point);
        if (contains && parts.image && parts.image->visible && parts.image->Shown() && parts.image->Alpha() >= seen)
            std::printf("picture %s: %s\n", parts.image->Shown().Name().c_str(), Play::PathOf(*child).c_str());
        if (contains && parts.text && !parts.text->text.empty() && parts.text->Alpha() >= seen)
            std::printf("text \"%s\": %s\n", OneLine(parts.text->text).c_str(), Play::PathOf(*child).c_str());
        TellBelow(*child, point);
    }
}

bool Covers(const SpriteRenderer& renderer, Vec2 point) {
    if (!renderer.Shown() || renderer.Alpha() < seen) return false;
    const Vec2 size = renderer.Shown().Size() / ArtPixelsACell * glm::abs(renderer.object().WorldScale());
    Vec2 middle = renderer.object().Position();
    if (renderer.pivot == Pivot::Feet) middle.y += size.y / 2 - 0.5f;
    return glm::all(glm::lessThanEqual(glm::abs(point - middle), size / 2.0f));
}

std::string PlaceOf(const Object& object) {
    std::string path = object.name;
    for (Object* above = object.Parent(); above && above->Parent(); above = above->Parent()) path = above->name + "/" + path;
    return path;
}
}  // namespace

void Play::TellPictures(Vec2 screenPoint) {
    Canvas::LayoutAll();
    for (auto& canvas : Canvas::All()) TellBelow(canvas->object(), Canvas::FromScreen(screenPoint));
    if (!Camera::Main()) return;
    const Vec2 place = Camera::Main()->ScreenToWorld(screenPoint);
    for (const WorldGraphic* graphic : WorldPainter::Active<WorldGraphic>())
        if (auto renderer = dynamic_cast<const SpriteRenderer*>(graphic); renderer && Covers(*renderer, place))
            std::printf("picture %s: %s\n", renderer->Shown().Name().c_str(), PlaceOf(renderer->object()).c_str());
}

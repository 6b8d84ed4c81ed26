#include "grid/props/ring_of_light.h"

#include "engine/content/template.h"
#include "engine/draw/painter.h"
#include "engine/draw/pictures/picture_book.h"
#include "engine/time/clock.h"
#include "grid/grid_manager.h"

#include <glm/geometric.hpp>

COMPONENT(RingOfLight)

namespace {
constexpr float runTime = 0.45f;            // a door opens half a second after the last one fell
constexpr float width = 1.2f, edge = 0.3f;  // cells; behind its bright edge it thins out
constexpr int belowBursts = -2, grain = 2;  // art pixels
constexpr float brightness = 0.8f;
const Color light = Color::Hex(0xfff0b0);
}  // namespace

RingOfLight::RingOfLight() : WorldGraphic(SortingLayer::Trap) { order = belowBursts; }

void RingOfLight::Begin(Vec2 place) {
    Map& room = *Singletons::gridManager->curMap;
    Object& object = MakeObject("effects/ring_of_light", &room.object());
    object.Position(place);
    auto ring = object.Get<RingOfLight>();
    for (auto& cell : room.floorList) ring->reach_ = std::max(ring->reach_, glm::distance(cell->position, place));
    object.SwitchOn();
}

float RingOfLight::Radius() const { return reach_ * age_ / runTime; }

void RingOfLight::Update() {
    age_ += Time::Delta();
    if (Radius() > reach_ + width) object().Destroy();
}

void RingOfLight::Paint(const View& view) const {
    constexpr int grains = int(ArtPixelsACell) / grain;
    const Vec2 middle = object().Position(), size(1.0f / grains);
    for (auto& cell : Singletons::gridManager->curMap->floorList) {
        if (std::abs(glm::distance(cell->position, middle) - Radius() + width / 2) > width / 2 + 1) continue;
        for (int i = 0; i < grains * grains; ++i) {
            const int x = i % grains, y = i / grains;
            const Vec2 corner = cell->position - 0.5f + size * Vec2(x, y);
            const float behind = Radius() - glm::distance(corner + size / 2.0f, middle);
            if (behind < 0 || behind > width || (behind > edge && (x + y) % 2 == 0)) continue;
            Painter::Fill({view.ToScreen(corner), size * view.cell}, light.WithAlpha(brightness * (1 - behind / width)));
        }
    }
}

#include "characters/seen_through.h"

#include "characters/player.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/map.h"

COMPONENT(SeenThrough)

namespace {
constexpr int beforeAll = 2000;                                           // of his layer
constexpr float shine = 0.55f;                                            // the rest is whoever covers him
constexpr float artPixelsACell = 16, greatHeight = 1.5f, overlap = 0.3f;  // cells
}  // namespace

SeenThrough::SeenThrough() : WorldGraphic(SortingLayer::Character) { order = beforeAll; }

void SeenThrough::Paint(const View& view) const {
    SpriteRenderer& figure = *object().Get<Player>()->thisRenderer;
    if (figure.sortingLayer != sortingLayer || !figure.object().IsOn() || !IsCovered()) return;
    const ::Color whole = figure.Color();
    figure.Color(whole.WithAlpha(whole.a * shine));
    figure.Paint(view);
    figure.Color(whole);
}

bool SeenThrough::IsCovered() const {
    const Map& room = *Singletons::gridManager->curMap;
    auto covers = [this](const Ref<Enemy>& enemy) {
        if (!enemy || !enemy->object().IsOn()) return false;
        Vec2 size = enemy->thisRenderer->Shown().Size() / artPixelsACell, off = object().Position() - enemy->object().Position();
        return size.y >= greatHeight && off.y > overlap && off.y < size.y - overlap && std::abs(off.x) < (size.x + 1) / 2 - overlap;
    };
    return std::ranges::any_of(room.enemyList, covers) || std::ranges::any_of(room.ghostList, covers);
}

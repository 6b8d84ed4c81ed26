#include "engine/draw/world_painter.h"

#include "engine/draw/camera.h"
#include "engine/draw/light.h"
#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_mask.h"
#include "engine/draw/world_graphic.h"
#include "engine/objects/world.h"

namespace {
// What a walk over the tree tells about an object, by the object's slot.
struct Mark {
    uint32_t place = 0;                // in the tree; 0: not drawn
    const SpriteMask* mask = nullptr;  // the nearest one on it or above it
};
std::vector<Mark> marks;

struct Item {
    uint64_t rank;
    const WorldGraphic* graphic;
    const SpriteMask* mask;
};
std::vector<Item> items;

Mark& MarkOf(const Object& object) {
    if (object.Slot() >= marks.size()) marks.resize(object.Slot() * 2 + 64);
    return marks[object.Slot()];
}

void Walk(const Object& object, uint32_t& count, const SpriteMask* mask) {
    if (!object.Active() || object.IsDestroyed() || object.CanvasRect()) return;
    Mark& mark = MarkOf(object);
    mark.place = ++count;
    mark.mask = mask = mark.mask ? mark.mask : mask;
    for (auto& child : object.Children()) Walk(*child, count, mask);
}

void CollectItems() {
    std::ranges::fill(marks, Mark{});
    for (const SpriteMask* mask : WorldPainter::Active<SpriteMask>()) MarkOf(mask->object()).mask = mask;
    uint32_t count = 0;
    Walk(World::Root(), count, nullptr);

    items.clear();
    for (const WorldGraphic* graphic : WorldPainter::Active<WorldGraphic>()) {
        if (!WorldPainter::IsStanding(graphic->object())) continue;
        const Mark& mark = MarkOf(graphic->object());
        uint64_t order = uint32_t(graphic->order) ^ 0x80000000u;  // negative ones come first
        items.push_back({uint64_t(graphic->sortingLayer) << 56 | order << 24 | mark.place, graphic, mark.mask});
    }
    std::ranges::sort(items, {}, &Item::rank);
}

// The masks that hold for an object, the outermost first.
int OpenMasks(const SpriteMask* mask, const View& view) {
    if (!mask) return 0;
    const Object* above = mask->object().Parent();
    int outer = OpenMasks(above ? MarkOf(*above).mask : nullptr, view);
    mask->Open(view);
    return outer + 1;
}

void PaintItems(const View& view, bool inDark) {
    const SpriteMask* mask = nullptr;
    int open = 0;
    auto change = [&](const SpriteMask* next) {
        if (next == mask) return;
        for (; open; --open) Painter::Unmask();
        mask = next;
        open = OpenMasks(mask, view);
    };
    for (const Item& item : items) {
        if (item.graphic->SeenInDark() != inDark) continue;
        change(item.mask);
        item.graphic->Paint(view);
    }
    change(nullptr);
}
}  // namespace

bool WorldPainter::IsStanding(const Object& object) { return MarkOf(object).place != 0; }

void WorldPainter::Paint() {
    Ref<Camera> camera = Camera::Main();
    if (!camera) return;
    View view = camera->Sight();
    Painter::Fill({{0, 0}, {Screen::Width(), Screen::Height()}}, camera->background);
    CollectItems();
    PaintItems(view, false);
    if (camera->ambient != Color::White) Light::PaintDarkness(camera->ambient, view);
    PaintItems(view, true);
}

// Whatever stands in the world and is drawn in layers: sprites, tilemaps, texts.
#pragma once
#include "engine/base/named_enum.h"
#include "engine/draw/graphic.h"

// Layers of the world from back to front; inside one the order decides, then the tree. Whoever falls is seen against the
// depth of a pit and vanishes behind the ground before it.
NAMED_ENUM(SortingLayer, Depth, Drop, Ground, Trap, Character, Projectile, Particle, Above)

// How the world lies on the screen at the moment.
struct View {
    Vec2 origin{0, 0};  // where the world's (0, 0) lies, in screen pixels from the lower left
    float cell = 1;     // screen pixels a cell takes

    Vec2 ToScreen(Vec2 world) const { return origin + world * cell; }
    Vec2 ToWorld(Vec2 screen) const { return (screen - origin) / cell; }
};

class WorldGraphic : public Graphic {
public:
    SortingLayer sortingLayer;
    int order = 0;

    virtual void Paint(const View& view) const = 0;
    virtual bool SeenInDark() const { return false; }

protected:
    explicit WorldGraphic(SortingLayer layer) : sortingLayer(layer) {}
    void Enable() override;
    void Disable() override;

private:
    FIELDS(sortingLayer, order)
};

// What fills the air of a room, by the set of tiles it is built from: the colour of its shadows, of its torches' light and of
// the abyss's mist, and the dust, fireflies, snow or sparks that float in it.
#pragma once
#include "engine/draw/world_graphic.h"

class Map;

class Motes : public WorldGraphic {
public:
    Motes() : WorldGraphic(SortingLayer::Above) {}

    void Paint(const View& view) const override;
    bool SeenInDark() const override { return true; }

protected:
    void Update() override;

private:
    struct Air {
        int count = 0, size = 1;         // of a mote, in art pixels
        Vec2 drift{0, 0};                // cells a second
        float sway = 0.3f, glimmer = 1;  // to the sides, in cells; how fast each comes and goes
        ::Color color = ::Color::White;
        ::Color dark = ::Color::Hex(0x8282b0);                  // what is left of each colour where no lamp shines
        ::Color torches = ::Color::Clear;                       // the light that they cast, if it isn't a flame's
        ::Color mist = ::Color::Hex(0xa767d8).WithAlpha(0.7f);  // that seeps in at the sides, in the abyss
        RECORD(count, size, drift, sway, glimmer, color, dark, torches, mist)
    };

    Ref<Map> room_;
    Air air_;
};

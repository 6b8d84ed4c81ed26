// A text that stands in the world, such as the number of a hit.
#pragma once
#include <string>

#include "engine/draw/painter.h"
#include "engine/draw/world_graphic.h"

class WorldText : public WorldGraphic {
public:
    using OnlySeenOrHeard = void;
    WorldText() : WorldGraphic(SortingLayer::Particle) {}

    std::string text;
    float size = 0.5f;  // height of a line in cells
    bool outline = true;
    bool blocks = false;  // a number in figures as coarse as the pictures

    void Paint(const View& view) const override;
    bool SeenInDark() const override { return true; }  // there to be read

    ::Color edge = Lettering().edge;  // of the outline

private:
    FIELDS(text, size, outline, blocks)
};

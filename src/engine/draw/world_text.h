// A text that stands in the world, such as the number of a hit.
#pragma once
#include <string>

#include "engine/draw/graphic.h"
#include "engine/draw/sprite_renderer.h"

class WorldText : public Graphic {
public:
    using OnlySeenOrHeard = void;
    std::string text;
    float size = 0.5f;  // height of a line in cells
    SortingLayer sortingLayer = SortingLayer::Particle;
    int order = 0;
    bool outline = true;

protected:
    void Enable() override;
    void Disable() override;

private:
    FIELDS(text, size, sortingLayer, order, outline)
};

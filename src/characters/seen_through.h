// Keeps the hero in sight: he shines through the great ones who stand before him.
#pragma once
#include "engine/draw/world_graphic.h"

class SeenThrough : public WorldGraphic {
public:
    SeenThrough();
    void Paint(const View& view) const override;

private:
    bool IsCovered() const;
};

// Runs over the floor of a hall that is won, from where the last one fell to the walls, and is there before a door can be
// passed.
#pragma once
#include "engine/draw/world_graphic.h"

class RingOfLight : public WorldGraphic {
public:
    RingOfLight();
    static void Begin(Vec2 place);  // in the hero's room

    void Paint(const View& view) const override;

protected:
    void Update() override;

private:
    float Radius() const;

    float age_ = 0, reach_ = 0;  // seconds; cells to the farthest piece of floor
};

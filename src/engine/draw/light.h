// Opens the darkness about its object. Its size is the object's scale times the radius, in cells.
#pragma once
#include "engine/draw/graphic.h"

class Light : public Graphic {
public:
    using OnlySeenOrHeard = void;
    float radius = 2;
    float flicker = 0;  // part of the radius that trembles

protected:
    void Enable() override;
    void Disable() override;

private:
    FIELDS(radius, flicker)
};

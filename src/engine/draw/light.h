// Opens the darkness about its object. Its size is the object's scale times the radius, in cells.
#pragma once
#include "engine/draw/graphic.h"

struct View;

class Light : public Graphic {
public:
    using OnlySeenOrHeard = void;
    float radius = 2;
    float flicker = 0;  // part of the radius that trembles

    // Darkens the picture to `ambient`, except where lights are.
    static void PaintDarkness(::Color ambient, const View& view);

protected:
    void Enable() override;
    void Disable() override;

private:
    void Paint(const View& view, float pixel) const;

    FIELDS(radius, flicker)
};

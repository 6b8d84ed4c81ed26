// Cuts what is drawn below its object to the shape of a picture.
#pragma once
#include "engine/draw/sprite_renderer.h"

class SpriteMask : public Component {
public:
    using OnlySeenOrHeard = void;
    Sprite sprite;
    bool outside = false;  // shows what lies outside the shape instead

private:
    FIELDS(sprite, outside)
};

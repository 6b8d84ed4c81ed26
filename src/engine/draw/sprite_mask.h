// Cuts what is drawn below its object to the shape of a picture.
#pragma once
#include "engine/draw/sprite.h"
#include "engine/objects/component.h"

struct View;

class SpriteMask : public Component {
public:
    using OnlySeenOrHeard = void;
    Sprite sprite;
    bool outside = false;  // shows what lies outside the shape instead

    void Open(const View& view) const;  // what is painted from now on is cut, until Painter::Unmask

protected:
    void Enable() override;
    void Disable() override;

private:
    FIELDS(sprite, outside)
};

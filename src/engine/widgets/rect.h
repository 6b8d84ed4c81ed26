// An object's box on a canvas, in canvas units. Its object's local place counts from the anchor.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class Rect : public Component {
public:
    using OnlySeenOrHeard = void;
    Vec2 anchor{0.5f, 0.5f};   // the point of the parent's box, from its lower left (0, 0) to its upper right (1, 1)
    Vec2 pivot{0.5f, 0.5f};    // the point of this box that lies there
    Vec2 size{0, 0};
    Vec2 stretch{0, 0};        // parts of the parent's size that are added to the own one

    Vec2 FullSize() const { return fullSize_; }
    Vec2 LowerLeft() const;    // on the canvas, scale and rotation included
    Vec2 UpperRight() const;
    bool Contains(Vec2 canvasPoint) const;
    void Layout(Vec2 parentSize, Vec2 parentPivot);  // the canvas does this from the root down

private:
    friend class Object;
    Vec2 fullSize_{0, 0};

    FIELDS(anchor, pivot, size, stretch)
};

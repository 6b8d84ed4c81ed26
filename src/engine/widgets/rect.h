// An object's box on a canvas, in canvas units. Its object's local place counts from the anchor, so code and tweens may
// move it freely. An object on a canvas without a Rect of its own gets one that fills its parent.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"
#include "engine/widgets/widget_parts.h"

class Rect : public Component {
public:
    using OnlySeenOrHeard = void;
    Vec2 anchor{0.5f, 0.5f};  // the point of the parent's box, from its lower left (0, 0) to its upper right (1, 1)
    Vec2 pivot{0.5f, 0.5f};   // the point of this box that lies there
    Vec2 size{0, 0};
    Vec2 stretch{0, 0};  // parts of the parent's size that are added to the own one

    Vec2 FullSize() const { return fullSize_; }
    Vec2 LowerLeft() const;  // on the canvas, scale and rotation included
    Vec2 UpperRight() const;
    bool Contains(Vec2 canvasPoint) const;

    // Finds the own box and all those below it that are on. The canvas does this each frame from the root down.
    void Layout(Vec2 parentSize, Vec2 parentPivot);
    void LayoutNow();  // the same for one that was just filled and is to be measured at once

    static Rect& Of(Object& object);
    const WidgetParts& Parts();

protected:
    void Enable() override;

private:
    friend class Canvas;
    friend class GridLayout;
    friend class Object;
    friend class SafeArea;
    friend class SizeFitter;
    friend class StackLayout;
    Rect* Above() const;
    void FollowParent();
    void LayoutBelow();
    void FindBox(Vec2 parentSize, Vec2 parentPivot);
    void LayoutChildren();
    bool Resize(Vec2 fullSize);                           // tells whether it changed
    void PutAt(Vec2 place) { object().anchor_ = place; }  // where the pivot lies, from the parent's pivot
    std::array<Vec2, 4> Corners() const;

    Vec2 fullSize_{0, 0};
    WidgetParts parts_;

    FIELDS(anchor, pivot, size, stretch)
};

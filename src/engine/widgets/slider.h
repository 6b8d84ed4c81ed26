// A value between two ends, shown by a filled image and, if the player may drag it, a knob.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Image;

class Slider : public Component {
public:
    using OnlySeenOrHeard = void;
    Event change;
    float minimum = 0, maximum = 1;
    bool interactable = false;

    float Value() const { return value; }
    void Value(float to);  // kept between the ends; raises the event when it changes, by code too

private:
    friend class Pointing;
    friend class Rect;
    void Show();                  // at each layout, so that new ends show too
    void Take(Vec2 canvasPoint);  // by the knob, which then stays where the finger holds it, or anywhere else
    void DragTo(Vec2 canvasPoint);
    float PartAt(Vec2 canvasPoint);  // of the way that the knob has
    float Part() const;

    float value = 0, grip = 0;
    Ref<Image> fillImage;
    Ref<Object> knob;

    FIELDS(change, minimum, maximum, interactable, value)
    OPTIONAL(fillImage, knob)
};

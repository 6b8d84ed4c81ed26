// A switch with two graphics.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Toggle : public Component {
public:
    using OnlySeenOrHeard = void;
    Event change;
    bool interactable = true;

    bool Value() const { return value; }
    void Value(bool on);     // raises the event when it changes
    void SetValue(bool on);  // doesn't

protected:
    void Enable() override;

private:
    friend class Pointing;
    void Show();
    bool value = false;
    Ref<Object> onGraphic, offGraphic;

    FIELDS(change, interactable, value)
    OPTIONAL(onGraphic, offGraphic)
};

// Tells when a finger or the mouse enters, leaves, presses and releases a widget. For a finger, entering is pressing.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class PointerArea : public Component {
public:
    using OnlySeenOrHeard = void;
    Event enter, exit, press, release, click;
    bool lingers = false;  // it is read: a lifted finger counts as still there until the next touch or key
    bool IsPressed() const { return pressed_; }

protected:
    void Disable() override;  // tells of the exit and the release that won't come any more

private:
    friend class Pointing;
    void Enter();
    void Exit();
    void Press();
    void Release();
    bool pressed_ = false, inside_ = false;

    FIELDS(enter, exit, press, release, click, lingers)
};

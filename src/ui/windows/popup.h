// A window over the game. The hero stands still while one is open, and the back key answers the one that opened last:
// `back` says how. Without it the player has to choose inside.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Popup : public Component {
public:
    static Ref<Popup> Top();  // empty when none is open
    void Back() { back.Raise(*this); }

protected:
    void Enable() override;
    void Disable() override;

private:
    Event back;

    FIELDS(back)
};

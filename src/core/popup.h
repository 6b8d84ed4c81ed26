// A window over the game. The hero stands still while one is open, and the back key answers the one that opened last:
// `back` says how. Without it the player has to choose inside.
// Where enemies may be near, or a countdown runs, it also stops the time.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Popup : public Component {
public:
    static Ref<Popup> Top();  // of those on the uppermost canvas the last that opened; empty when none is open
    void Back() { back.Raise(*this); }
    void StopsTime(bool stops);

protected:
    void Enable() override;
    void Disable() override;

private:
    static void FollowTime();

    Event back;
    bool stopsTime = false;

    FIELDS(back, stopsTime)
};

// The very first picture, the game's sign, and the log-in behind it. It outlives its scene, for the player may log in anew.
#pragma once
#include "engine/objects/component.h"

class FirstIn : public Component {
protected:
    void Start() override;

private:
    Routine Login();
    void Entered();
    void Refused();

    bool hasRetried_ = false;
};

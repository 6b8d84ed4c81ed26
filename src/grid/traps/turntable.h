// Goes round and round with all that it carries. What is to stay upright goes round the other way itself.
#pragma once
#include "engine/objects/component.h"

class Turntable : public Component {
protected:
    void Update() override;

private:
    float turnTime = 10;  // seconds a turn; below nothing it goes with the clock

    FIELDS(turnTime)
};

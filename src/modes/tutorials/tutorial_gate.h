// Does a tutorial that is running let the player act now? Each allows only what it has just taught.
#pragma once
#include "characters/direction.h"

class TutorialGate {
public:
    static bool AllowsStep(Direction direction, bool byButton);
    static bool AllowsCharge();
};

// A torch on a wall, in the skin that the player chose.
#pragma once
#include "engine/draw/light.h"

class Torch : public Component {
protected:
    void Start() override;
};

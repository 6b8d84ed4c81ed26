// How much longer those who fight for the hero will stay: a bar for each, the longest first. Nothing, if he is alone.
#pragma once
#include "engine/objects/component.h"

class TimeBars : public Component {
protected:
    void Update() override;
};

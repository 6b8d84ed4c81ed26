// Switches its object off when its animation has played once: for effects that no pool takes back.
#pragma once
#include "engine/objects/component.h"

class ParticleAnimatorAutoDisable : public Component {
protected:
    void Update() override;
};

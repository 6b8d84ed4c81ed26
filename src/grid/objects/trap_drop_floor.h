// A floor that cracks under the first step and gives way a moment later.
#pragma once
#include "engine/animation/animator.h"
#include "engine/physics/collider.h"

class Trap_DropFloor : public Component {
public:
    bool isDrop = false;

protected:
    void ContactEnter(Collider& other) override;

private:
    Routine GiveWay();
    float dropTime = 1;

    FIELDS(dropTime)
};

// A bead on its way home to the master of the abyss. The hero catches it by standing in its way.
#pragma once
#include "engine/physics/collider.h"

class Boss_AbyssMaster;

class AbyssMasterProjectile : public Component {
public:
    Ref<Boss_AbyssMaster> abyssMaster;  // set before it is switched on

protected:
    void Update() override;
    void ContactEnter(Collider& other) override;

private:
    void End(bool isCaught);

    bool hasEnded_ = false;
};

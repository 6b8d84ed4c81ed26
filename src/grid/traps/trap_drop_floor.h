// A floor that cracks under the first step and gives way a moment later.
#pragma once
#include "engine/base/shared.h"
#include "grid/node.h"
#include "grid/traps/trap.h"

class Trap_DropFloor : public Trap {
public:
    bool IsDrop() const { return _isDrop; }

protected:
    void Create() override;
    void Enable() override;
    void ContactEnter(Collider& other) override;

private:
    Routine Drop();
    void BecomePit();
    void TakeAwayWhoLiesThere();

    float dropTime = 1;  // seconds it cracks
    bool _isDrop = false;
    Shared<Node> _thisNode;

    FIELDS(dropTime)
};

// The hero's twin, who waits beside the abyss eye. Struck from the outer side, he flies at it.
#pragma once
#include "grid/node.h"
#include "grid/objects/usable.h"

class Boss_AbyssEye;

class TwinAttack : public Usable {
public:
    Ref<Boss_AbyssEye> boss;  // set before it is switched on
    Shared<Node> cell;

    void Use(PlayerMove& hero) override;

protected:
    void Enable() override;
};

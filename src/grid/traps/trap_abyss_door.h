// An inner door of the abyss: it shuts behind the hero when he leaves the safe part of the room, and opens when he
// comes back.
#pragma once
#include "engine/animation/animator.h"
#include "engine/base/shared.h"
#include "grid/node.h"

class Trap_AbyssDoor : public Component {
protected:
    void Enable() override;
    void Update() override;

private:
    Routine DoorOpen();
    bool HeroIsOut() const;
    void Shut();
    void Free();

    Shared<Node> _thisNode;
    bool isOpening = false;
    Ref<Animator> animator;

    FIELDS(animator)
};

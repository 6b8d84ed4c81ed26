// A gate that the hero pushes open once the room is cleared, and then walks through.
#pragma once
#include "engine/animation/animator.h"
#include "grid/gate_type.h"
#include "grid/objects/trap_door.h"

class Gate : public Trap_Door {
public:
    GateType gateType = GateType::Normal;
    bool IsOpend = false;

    bool IsPassable() const override { return IsOpend; }
    void Use(PlayerMove& hero) override;
    void CheckOpen();

private:
    Routine Open();
    bool isOpening_ = false;

    FIELDS(gateType)
};

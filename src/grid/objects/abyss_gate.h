// The gate between the rooms of the abyss; it may be locked for good.
#pragma once
#include "grid/objects/trap_door.h"

class AbyssGate : public Trap_Door {
public:
    bool IsOpend = false, IsLock = false;

    bool IsPassable() const override { return IsOpend; }
    void Use(PlayerMove& hero) override;
    void CheckOpen();

private:
    Routine Open();
    bool isOpening_ = false;

    FIELDS(IsLock)
};

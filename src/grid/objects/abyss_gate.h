// The gate between the rooms of the abyss; it may be locked for good.
#pragma once
#include "grid/objects/big_gate.h"

class AbyssGate : public BigGate {
public:
    bool IsLock = false;

    void Use(PlayerMove& hero) override;

protected:
    bool MayOpen() override { return !IsLock; }

private:
    FIELDS(IsLock)
};

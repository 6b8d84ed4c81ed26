// What the hero takes for the lid of a treasure box.
#pragma once
#include "grid/objects/usable.h"

class MimicLid : public Usable {
public:
    void Use(PlayerMove& hero) override;
};

// A cage with a character of the camp.
#pragma once
#include "grid/objects/prison.h"
#include "modes/npc_type.h"

class Cage : public Prison {
public:
    void Init(NPCType type);  // who sits in it

protected:
    void PlaySound() const override;
    Routine Free() override;

private:
    Routine Escape();

    NPCType npc = NPCType::Total;
};

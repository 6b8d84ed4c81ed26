// A cube that gathers itself and shoots to all four sides.
#pragma once
#include "grid/traps/trap_fire.h"

class Trap_AbyssCube : public Trap_Fire {
protected:
    Routine Volley() override;
};

// The four things that an enemy at close quarters does.
#pragma once
#include "enemies/enemy_melee.h"

namespace MeleeStates {
using MeleeState = State<Enemy_Melee>;

extern MeleeState &idle,  // rests, then decides
    &move,                // wanders about the place where it first stood
    &targetting,          // walks to a cell from which it can strike, and waits a moment there
    &fight;               // warns, strikes, draws breath
}  // namespace MeleeStates

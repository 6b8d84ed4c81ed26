// A meteor strikes whoever stands on the cell or beside it by the time it has fallen, with so much of the hero's strength.
#pragma once
#include "engine/time/routine.h"
#include "grid/node.h"

Routine MeteorFalls(Shared<Node> cell, float rate);

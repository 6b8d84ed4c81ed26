// Effects that shoot along a line of cells: pictures that point left from their middle.
#pragma once
#include "characters/direction.h"
#include "core/pools/pool_kinds.h"
#include "engine/base/vectors.h"

class Node;

namespace Ray {
void Show(Particles kind, const Node& first, Direction direction, Vec2 raised = {0, 0});        // as far as the way is free
void ShowToWall(Particles kind, const Node& first, Direction direction, Vec2 raised = {0, 0});  // over things and pits
void ShowFour(Particles kind, const Node& middle, bool isSlanting, Vec2 raised = {0, 0});       // to the walls on all sides
}  // namespace Ray

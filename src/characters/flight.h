// How shots fly: straight on, until they strike something or the room ends.
#pragma once
#include <utility>

#include "characters/direction.h"
#include "engine/base/vectors.h"

namespace Flight {
Vec2 Heading(Direction direction);                            // a step of length 1; none for `Common`
float Turn(Direction direction);                              // of a picture that points to the right
std::pair<Direction, Direction> Beside(Direction direction);  // the diagonals to both sides of a straight one
bool HasLeftRoom(Vec2 place);
bool HitsWall(Vec2 place);
}  // namespace Flight

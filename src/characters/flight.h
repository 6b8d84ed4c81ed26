// How shots fly: straight on, until they strike something or the room ends.
#pragma once
#include "characters/direction.h"
#include "engine/base/vectors.h"

namespace Flight {
Vec2 Heading(Direction direction);         // a step of length 1; none for `Common`
float Turn(Direction direction);           // of a picture that points to the right
bool HasLeftRoom(Vec2 place);
bool HitsWall(Vec2 place);
}  // namespace Flight

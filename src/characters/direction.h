// Where a character looks or moves; `Common` is nowhere.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(Direction, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight, Common)

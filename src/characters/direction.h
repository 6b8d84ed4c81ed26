// Where a character looks or moves; `Common` is nowhere.
#pragma once
#include <array>

#include "engine/base/named_enum.h"

NAMED_ENUM(Direction, Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight, Common)

constexpr std::array straightWays{Direction::Up, Direction::Down, Direction::Left, Direction::Right};

// For the four straight ones; others stay.
constexpr Direction Opposite(Direction direction) {
    switch (direction) {
        case Direction::Up: return Direction::Down;
        case Direction::Down: return Direction::Up;
        case Direction::Left: return Direction::Right;
        case Direction::Right: return Direction::Left;
        default: return direction;
    }
}

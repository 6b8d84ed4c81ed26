// A cell of a room: its place, its neighbours, what lies on it.
#pragma once
#include "characters/direction.h"
#include "engine/base/ref.h"
#include "engine/base/shared.h"
#include "engine/base/vectors.h"

class Map;
class Tile;

class Node {
public:
    Node(Vec2 position, int index, int x, int y, Ref<Map> map, Shared<Tile> tile)
        : position(position), index(index), x(x), y(y), map(map), tile(std::move(tile)) {}

    Vec2 position;
    int index;  // column times the rows of the room plus row
    int x, y;   // column and row; row 0 is the lowest
    Ref<Map> map;
    Shared<Tile> tile;

    // The cell that many steps away in the same room; none past its edge, nor for 0 or less.
    Shared<Node> GetUpperNode(int distance = 1) const { return distance > 0 ? GetNode(0, distance) : nullptr; }
    Shared<Node> GetUnderNode(int distance = 1) const { return distance > 0 ? GetNode(0, -distance) : nullptr; }
    Shared<Node> GetLeftNode(int distance = 1) const { return distance > 0 ? GetNode(-distance, 0) : nullptr; }
    Shared<Node> GetRightNode(int distance = 1) const { return distance > 0 ? GetNode(distance, 0) : nullptr; }
    Shared<Node> GetNode(int dx, int dy) const;
    Shared<Node> GetNode(Direction direction, int distance = 1) const;  // one of the four, else none
};

#include "grid/node.h"

#include "grid/map.h"

Shared<Node> Node::GetNode(int dx, int dy) const { return map ? map->NodeAt(x + dx, y + dy) : nullptr; }

Shared<Node> Node::GetNode(Direction direction, int distance) const {
    switch (direction) {
        case Direction::Up: return GetUpperNode(distance);
        case Direction::Down: return GetUnderNode(distance);
        case Direction::Left: return GetLeftNode(distance);
        case Direction::Right: return GetRightNode(distance);
        default: return nullptr;
    }
}

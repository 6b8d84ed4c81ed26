#include "grid/node.h"

#include "grid/map.h"

Shared<Node> Node::GetNode(int dx, int dy) const { return map ? map->NodeAt(x + dx, y + dy) : nullptr; }

// Finds ways over the current room for enemies that walk or fly.
#pragma once
#include "engine/base/list.h"
#include "engine/base/shared.h"
#include "grid/node.h"

class AStar {
public:
    // The cells from start to goal, both included, or none. Equally short ways differ by `order` (0 or 1): the caller
    // draws it, so that enemies don't all come the same way.
    static List<Shared<Node>> FindPath(const Node& start, const Node& goal, int order);
    static List<Shared<Node>> FindPathAir(const Node& start, const Node& goal, int order);
};

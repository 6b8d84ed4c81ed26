// Marks the cells on which something is about to fall, for as long as it lives: it belongs into the routine that lets it
// fall, and goes with it.
#pragma once
#include "engine/base/list.h"
#include "engine/base/shared.h"
#include "grid/node.h"

class Object;

class Warning {
public:
    explicit Warning(const List<Shared<Node>>& cells);
    explicit Warning(const Shared<Node>& cell) : Warning(List<Shared<Node>>{cell}) {}
    ~Warning();
    Warning(const Warning&) = delete;
    Warning& operator=(const Warning&) = delete;

private:
    List<Ref<Object>> marks_;
};

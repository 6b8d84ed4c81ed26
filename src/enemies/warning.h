// Marks the cells on which something is about to fall, or the enemy who is about to strike, for as long as it lives: it
// belongs into the routine that does it, and goes with it.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/base/list.h"
#include "engine/base/shared.h"
#include "grid/node.h"

class Enemy_Melee;
class Object;

class Warning {
public:
    explicit Warning(const List<Shared<Node>>& cells);
    explicit Warning(const Shared<Node>& cell) : Warning(List<Shared<Node>>{cell}) {}
    explicit Warning(const Enemy_Melee& enemy);
    ~Warning();
    Warning(const Warning&) = delete;
    Warning& operator=(const Warning&) = delete;

private:
    void Show(Particles kind, Vec2 place);

    struct Mark {
        Particles kind;
        Ref<Object> object;
    };
    List<Mark> marks_;
};

// Something to use that blocks its cell.
#pragma once
#include "engine/base/list.h"
#include "engine/base/shared.h"
#include "grid/node.h"
#include "grid/objects/usable.h"

class Stand : public Usable {
protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

private:
    List<Shared<Node>> cells_;
    int reach = 0;  // so many cells to its left and right are blocked too

    FIELDS(reach)
};

// A pot or a stone: the hero breaks it, and something may lie in it. Stones need the hammer.
#pragma once
#include "engine/base/list.h"
#include "enemies/drop_items.h"
#include "grid/objects/usable.h"

class Node;

class DestroyObstacle : public Usable {
public:
    bool isPot = true;                     // else a stone

    void Use(PlayerMove& hero) override;
    bool IsBreakable() const;
    static Ref<DestroyObstacle> BreakableOn(const Node& cell);  // none, if nothing there can be broken now
    void Break();                          // with its sound and splinters; frees the cell
    void ItemDrop();                       // and is gone

private:
    List<DropItems> dropItemsData;

    FIELDS(isPot, dropItemsData)
};

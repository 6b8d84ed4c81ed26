// A pot or a stone: the hero breaks it, and something may lie in it. Stones need the hammer.
#pragma once
#include "engine/base/list.h"
#include "enemies/drop_items.h"
#include "grid/objects/usable.h"

class DestroyObstacle : public Usable {
public:
    void Use(PlayerMove& hero) override;
    bool IsBreakable() const;
    void Break();                          // with its sound and splinters; frees the cell
    void ItemDrop();                       // and is gone

private:
    List<DropItems> dropItemsData;

    FIELDS(dropItemsData)
};

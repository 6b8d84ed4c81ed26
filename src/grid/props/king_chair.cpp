#include "grid/props/king_chair.h"

#include "grid/grid_manager.h"
#include "grid/tile.h"

COMPONENT(KingChair)

void KingChair::Fill(TileTrigger content, Ref<Object> chair) {
    auto& grid = Singletons::gridManager;
    auto cell = grid ? grid->GetNode(object().Position()) : nullptr;
    if (!cell) return;
    for (int dx : {-1, 0, 1})
        if (auto side = cell->GetNode(dx, 0)) side->tile->Put(content, chair);
}

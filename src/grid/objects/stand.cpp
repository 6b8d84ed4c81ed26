#include "grid/objects/stand.h"

#include "grid/grid_manager.h"
#include "grid/tile.h"

COMPONENT(Stand)

void Stand::Create() {
    for (int x = -reach; x <= reach; ++x)
        if (auto cell = Singletons::gridManager->GetNode(object().Position() + Vec2(x, 0))) cells_.push_back(cell);
}

void Stand::Enable() {
    for (auto& cell : cells_) cell->tile->Put(TileTrigger::Stand, object());
}
void Stand::Disable() {
    for (auto& cell : cells_) cell->tile->Clear();
}

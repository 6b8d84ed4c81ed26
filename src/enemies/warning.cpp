#include "enemies/warning.h"

#include "core/object_pool_manager.h"
#include "grid/tile.h"

Warning::Warning(const List<Shared<Node>>& cells) {
    for (auto& cell : cells)
        if (!cell->tile->IsBlockedTile()) marks_.push_back(Singletons::objectPoolManager->PopFromPool(Particles::Alert, cell->position));
}

Warning::~Warning() {
    for (auto& mark : marks_)
        if (mark && Singletons::objectPoolManager) Singletons::objectPoolManager->PushToPool(Particles::Alert, *mark);
}

#include "grid/props/trap_box.h"

#include "core/pools/object_pool_manager.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"

COMPONENT(Trap_Box)

void Trap_Box::Start() {
    auto mimic = Convert<SpawnEnemyType>(boxType);  // they bear the same names
    auto& pools = *Singletons::objectPoolManager;
    Vec2 place = object().Position();
    Object& thing = mimic ? pools.PopFromPool(*mimic, place) : pools.PopFromPool(boxType, place);
    thing.Parent(object().Parent());
    Singletons::gridManager->GetNode(place)->tile->triggerObj = thing;
    object().Destroy();
}

#include "modes/world_map_manager.h"

#include "engine/base/log.h"

COMPONENT(WorldMapManager)

Routine WorldMapManager::ChangeArea(int) {
    NOT_BUILT();
    co_return;
}

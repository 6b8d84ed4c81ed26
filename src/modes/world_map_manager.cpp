#include "modes/world_map_manager.h"

#include "engine/base/log.h"
#include "run/transition_manager.h"

COMPONENT(WorldMapManager)

// Until the map is drawn a curtain falls, as between rooms.
Routine WorldMapManager::ChangeArea(int) {
    NOT_BUILT();
    Singletons::transitionManager->FloorTransitionOut("");
    co_await Seconds(0.5f);
}

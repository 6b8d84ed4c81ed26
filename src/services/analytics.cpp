#include "services/analytics.h"

#include "engine/device/device.h"
#include "grid/grid_manager.h"
#include "grid/map.h"

COMPONENT(Analytics)

void Analytics::Enable() {
    Device::BeforeQuit.Add(this, [this] {
        if (Device::Reachable()) GameExit(Singletons::gridManager ? Singletons::gridManager->curMap : Ref<Map>());
    });
}

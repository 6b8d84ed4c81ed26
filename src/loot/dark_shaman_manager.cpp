#include "loot/dark_shaman_manager.h"

#include "engine/base/log.h"

COMPONENT(DarkShamanManager)

void DarkShamanManager::DarkShamanOpen() { NOT_BUILT(); }

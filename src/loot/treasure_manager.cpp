#include "loot/treasure_manager.h"

#include "engine/base/log.h"

COMPONENT(TreasureManager)

void TreasureManager::BuffOff() { NOT_BUILT(); }

#include "loot/priest_manager.h"

#include "engine/base/log.h"

COMPONENT(PriestManager)

void PriestManager::BlessInit() { NOT_BUILT(); }
void PriestManager::GetBless() { NOT_BUILT(); }

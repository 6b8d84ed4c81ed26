#include "loot/treasure_manager.h"

#include "engine/base/log.h"

COMPONENT(TreasureManager)

void TreasureManager::BuffOff() { NOT_BUILT(); }
void TreasureManager::ProlongBuff() { NOT_BUILT(); }
void TreasureManager::AddChestExperience() { NOT_BUILT(); }

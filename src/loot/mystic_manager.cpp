#include "loot/mystic_manager.h"

#include "engine/base/log.h"

COMPONENT(MysticManager)

void MysticManager::MapChangeInit() { NOT_BUILT(); }
void MysticManager::EnemyDebuff() { NOT_BUILT(); }

#include "modes/dungeon_master_manager.h"

#include "engine/base/log.h"

COMPONENT(DungeonMasterManager)

void DungeonMasterManager::DungeonLevelChange(int) { NOT_BUILT(); }
void DungeonMasterManager::DungeonLevelRecovery() { NOT_BUILT(); }
void DungeonMasterManager::UseShortCut() { NOT_BUILT(); }

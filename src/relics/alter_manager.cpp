#include "relics/alter_manager.h"

#include "engine/base/log.h"

COMPONENT(AlterManager)

void AlterManager::UseAlterGet() { NOT_BUILT(); }

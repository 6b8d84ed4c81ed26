#include "modes/abyss_manager.h"

#include "engine/base/log.h"

COMPONENT(AbyssManager)

void AbyssManager::WeaknessOn() { NOT_BUILT(); }

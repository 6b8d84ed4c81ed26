#include "modes/tutorials/tutorial4_manager.h"

#include "engine/base/log.h"

COMPONENT(Tutorial4Manager)

void Tutorial4Manager::Tutorial() { NOT_BUILT(); }

#include "modes/tutorials/tutorial4_manager.h"

COMPONENT(Tutorial4Manager)

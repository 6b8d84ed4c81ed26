#include "modes/tutorials/tutorial1_manager.h"

COMPONENT(Tutorial1Manager)

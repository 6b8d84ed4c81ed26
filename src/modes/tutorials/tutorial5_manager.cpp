#include "modes/tutorials/tutorial5_manager.h"

COMPONENT(Tutorial5Manager)

#include "modes/tutorials/tutorial3_manager.h"

COMPONENT(Tutorial3Manager)

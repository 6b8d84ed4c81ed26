#include "modes/tutorials/tutorial2_manager.h"

COMPONENT(Tutorial2Manager)

#include "modes/tutorials/tutorial_die_manager.h"

COMPONENT(TutorialDieManager)

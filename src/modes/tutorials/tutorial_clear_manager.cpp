#include "modes/tutorials/tutorial_clear_manager.h"

COMPONENT(TutorialClearManager)

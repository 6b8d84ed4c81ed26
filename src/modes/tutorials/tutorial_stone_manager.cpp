#include "modes/tutorials/tutorial_stone_manager.h"

COMPONENT(TutorialStoneManager)

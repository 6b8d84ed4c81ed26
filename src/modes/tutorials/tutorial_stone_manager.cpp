#include "modes/tutorials/tutorial_stone_manager.h"

#include "engine/base/log.h"

COMPONENT(TutorialStoneManager)

void TutorialStoneManager::Tutorial() { NOT_BUILT(); }

#include "modes/tutorials/tutorial_battle_manager.h"

COMPONENT(TutorialBattleManager)

#include "modes/tutorials/tutorial_pet_manager.h"

COMPONENT(TutorialPetManager)

// The first pet.
#pragma once
#include "core/singleton.h"

class TutorialPetManager : public Singleton<TutorialPetManager, Singletons::tutorialPetManager> {
};

// The second visit to the lobby.
#pragma once
#include "core/singleton.h"

class Tutorial5Manager : public Singleton<Tutorial5Manager, Singletons::tutorial5Manager> {
public:
    int tutorialTextIndex = 0;             // the step
};

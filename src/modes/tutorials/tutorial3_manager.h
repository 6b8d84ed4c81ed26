// The first visit to the lobby.
#pragma once
#include "core/singleton.h"

class Tutorial3Manager : public Singleton<Tutorial3Manager, Singletons::tutorial3Manager> {
public:
    int tutorialTextIndex = 0;             // the step
};

// The way down for the first time.
#pragma once
#include "core/singleton.h"

class Tutorial2Manager : public Singleton<Tutorial2Manager, Singletons::tutorial2Manager> {
public:
    int tutorialTextIndex = 0;             // the step
};

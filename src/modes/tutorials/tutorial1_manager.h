// The first steps: moving and striking.
#pragma once
#include "core/singleton.h"

class Tutorial1Manager : public Singleton<Tutorial1Manager, Singletons::tutorial1Manager> {
public:
    int tutorialTextIndex = 0;             // the step
};

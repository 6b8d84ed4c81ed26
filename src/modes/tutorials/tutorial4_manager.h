// The first room of a run.
#pragma once
#include "core/singleton.h"

class Tutorial4Manager : public Singleton<Tutorial4Manager, Singletons::tutorial4Manager> {
public:
    int tutorialTextIndex = 0;             // the step
    void Tutorial();                       // begins it
};

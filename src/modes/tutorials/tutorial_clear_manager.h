// After the first stage.
#pragma once
#include "core/singleton.h"

class TutorialClearManager : public Singleton<TutorialClearManager, Singletons::tutorialClearManager> {
public:
    int tutorialTextIndex = 0;             // the step
};

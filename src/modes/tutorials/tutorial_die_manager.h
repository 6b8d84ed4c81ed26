// After the first death.
#pragma once
#include "core/singleton.h"

class TutorialDieManager : public Singleton<TutorialDieManager, Singletons::tutorialDieManager> {
public:
    int tutorialTextIndex = 0;             // the step
};

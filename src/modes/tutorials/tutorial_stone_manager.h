// The first stat stone.
#pragma once
#include "core/singleton.h"

class TutorialStoneManager : public Singleton<TutorialStoneManager, Singletons::tutorialStoneManager> {
public:
    Ref<Object> tutorialStonePopup;
    void Tutorial();
};

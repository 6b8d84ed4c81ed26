// The first hard fight.
#pragma once
#include "core/singleton.h"

class TutorialBattleManager : public Singleton<TutorialBattleManager, Singletons::tutorialBattleManager> {
public:
    Ref<Object> tutorialBattlePopup;
};

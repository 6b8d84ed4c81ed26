// The roster: choosing, unlocking and raising heroes and pets.
#pragma once
#include "core/singleton.h"

class PlayerSelect : public Singleton<PlayerSelect, Singletons::playerSelect> {
public:
    Ref<Object> fullCharacterPopup, characterInfoPopup, petInfoPopup, plusLevelPopup, summonBackground;
    bool isGacha = false;
    void Open();
    void OpenPetTutorial();
    void AbyssLevelUISetting();
};

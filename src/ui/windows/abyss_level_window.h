// The grim Mystic tells what the abyss's level does to it, and lets the hero choose another one.
#pragma once
#include "engine/widgets/text.h"

class AbyssLevelWindow : public Component {
public:
    void OpenAbyssLevel();
    void CloseAbyssLevel();
    void OpenAbyssLevelChangePopup();

private:
    void AbyssLevelInfoSetting();
    void ChangeLevel(int level);

    Ref<Object> abyssLevel;
    Ref<Text> abyssLevelTitleText, abyssLevelInfoText;

    FIELDS(abyssLevel, abyssLevelTitleText, abyssLevelInfoText)
    CALLS(AbyssLevelWindow, CloseAbyssLevel, OpenAbyssLevelChangePopup)
};

// The chest of the lobby, opened: how far it has grown, what each level brings, and its gifts for a video.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class ChestWindow : public Component {
public:
    void OpenChest();
    void CloseChest();

protected:
    void Create() override;

private:
    void Refresh();
    void TrasureLevelRewardShowOpen(int level);

    Ref<Object> treasurePopup, buffADButton;
    Ref<Slider> treasureSlider;
    Ref<Text> chestLevelText, chestGoldRewardText, chestHourglassRewardText, chestInfoPopupText;
    List<Ref<Image>> chestLevels;  // a star for each

    FIELDS(treasurePopup, buffADButton, treasureSlider, chestLevelText, chestGoldRewardText, chestHourglassRewardText, chestInfoPopupText,
           chestLevels)
    CALLS(ChestWindow, OpenChest, CloseChest, TrasureLevelRewardShowOpen)
};

// At the blacksmith's: how hard the dungeon is, what that is good for, what the next level costs, and his tunnel.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class DungeonWindow : public Component {
public:
    void OpenDungeonMaster();
    void CloseDungeonMaster();
    void UseEssence(int slot);
    void DungeonLevelUp();
    void OpenDungeonLevelChangePopup();

    void OpenShortCut();
    void CloseShortCut();
    void UseShortCutGold();
    void UseShortCutAD();

protected:
    void Create() override;

private:
    void Show();
    void ShowPrice();
    void ShowRates();
    void ChangeLevel(int level);

    int levelLeap = 100;  // of the outer buttons: to the end
    Ref<Object> dungeonMaster, monsterEssenceGroup, shortCutPopup;
    Ref<Image> dungeonMasterIconImage;
    Ref<Button> dungeonLevelChangeButton, dungeonLevelUpButton;
    Ref<Text> dungeonMasterLevelText, dungeonMasterLevelUpText, dungeonRatesText, dungeonReachedText, shortCutPriceText;
    List<Ref<Image>> needEssenceImage;
    List<Ref<Text>> needEssenceText;
    List<Ref<Slider>> needEssenceSlider;

    FIELDS(levelLeap, dungeonMaster, monsterEssenceGroup, shortCutPopup, dungeonMasterIconImage, dungeonLevelChangeButton,
           dungeonLevelUpButton, dungeonMasterLevelText, dungeonMasterLevelUpText, dungeonRatesText, dungeonReachedText, shortCutPriceText,
           needEssenceImage, needEssenceText, needEssenceSlider)
    CALLS(DungeonWindow, CloseDungeonMaster, UseEssence, DungeonLevelUp, OpenDungeonLevelChangePopup, OpenShortCut, CloseShortCut,
          UseShortCutGold, UseShortCutAD)
};

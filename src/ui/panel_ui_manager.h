// The panels of the second interface. They sit on widgets that the game fills anyway, and pass on what they are asked.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"

class Rect;
class Slider;
class Text;

// The buttons for the thumb.
class PanelUIControllerButtons : public Component {
public:
    void Refresh();
    void SwipeUpButton();
    void SwipeDownButton();
    void SwipeLeftButton();
    void SwipeRightButton();
    void ChangeButtonPosition();
    void ChangePositionButtonRatio();
    void ChangeButtonSize();

private:
    CALLS(PanelUIControllerButtons, Refresh, SwipeUpButton, SwipeDownButton, SwipeLeftButton, SwipeRightButton,
          ChangeButtonPosition, ChangePositionButtonRatio, ChangeButtonSize)
};

// What the hero is worth, and what he has in his pockets.
class PanelUIStatusInfo : public Component {
public:
    void RefreshStat();
    void SetGoldText();

private:
    CALLS(PanelUIStatusInfo, RefreshStat, SetGoldText)
};

// His life.
class PanelUIHpBar : public Component {
public:
    Ref<Object> hpBar;
    Ref<Slider> hpSlider;
    Ref<Text> heartText;
    List<Ref<Object>> shields;

private:
    FIELDS(hpBar, hpSlider, heartText, shields)
};

class PanelUIManager : public Singleton<PanelUIManager, Singletons::PanelUIManager> {
public:
    Ref<PanelUIControllerButtons> controllerUI;
    Ref<PanelUIHpBar> hpBarUI;
    void StageNameSet();

protected:
    void Create() override;

private:
    CALLS(PanelUIManager, StageNameSet)
};

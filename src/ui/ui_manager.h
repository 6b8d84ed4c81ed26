// The interface of the game scene: gauges, menus, popups. Other parts fill its widgets directly.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class UIManager : public Singleton<UIManager, Singletons::uiManager> {
public:
    // The hero's state.
    Ref<Slider> hpSlider;
    List<Ref<Object>> shields;
    Ref<Text> heartText;
    Ref<Object> hpBar;
    Ref<Image> hitAlertImage;
    Ref<Object> AddShieldIcon();           // a copy of the first
    void ShakeHPBar();

    Ref<Slider> bossHPGauge;
    Ref<Object> bossHPGaugeObject;
    void ShowBossClear();                  // the name of the boss that has fallen

    void StageNameSet();                   // shows where the hero is
    std::string GetStageText() const;      // the stage, or the arcade mode
    std::string GetPrevStageText() const;  // whence the way to this stage leads
    std::string GetStageTextResult() const;  // the stage as a run's end tells of it
    std::string GetFloorText() const;
    Ref<Text> arcadeWaveTimerText;         // how long a room still lasts
    void FloorUISetting();                 // after each change of room
    void OpenRevivePopup();
    void ShowInfo(const std::string& text);  // about what stands beside the hero; empty hides it
    bool IsWindowOpen() const;             // a window that stops the hero

    void InventoryInit();                  // draws what the player owns
    void ShowNewPin(int tab, bool on);     // something new lies behind a tab of the menu

    bool IsInputBlocked() const;           // a popup that must be answered first lies over the game

    // The one way in which popups open and close.
    void OpenPopup(Object& popup);
    void ClosePopup(Object& popup);
    bool CloseTopPopup();                  // the back key; tells whether there was one to answer it
    void OpenPause();
    void ClosePause();
    void OpenQuitPopup();

    // Windows of things that stand in rooms.
    void OpenChest();
    void OpenCandleReward();               // a camp fire was lit
    void OpenDestinyAlter();
    void OpenBalanceAlter();
    void OpenAbyssMiddleSaveDeleteEnterPopup();  // going on means losing the run that was kept
    void OpenRuvoNoticePanel();
    Ref<Object> monsterShopRestoreButton;  // comes with the monster shop

    void ShowDPS(float damageASecond);     // the lobby's meter
    void HideDPS();

    void CloseQuitPopup();

protected:
    void Start() override;

private:
    Ref<Text> floorText, infoText, bossNameText, dpsText;
    Ref<CanvasGroup> bossPanel;
    Ref<Object> pausePopup, quitPopup;
    List<Ref<Object>> popups_;             // those that are open, the uppermost last
    Vec2 hpBarRest_{0, 0};

    FIELDS(hpSlider, shields, heartText, hpBar, hitAlertImage, bossHPGauge, bossHPGaugeObject, floorText, infoText,
           bossNameText, dpsText, bossPanel, pausePopup, quitPopup)
    CALLS(UIManager, CloseQuitPopup)
};

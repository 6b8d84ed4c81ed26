// The interface of the game scene. Most who come here want one of these:
//     OpenPopup, ClosePopup    any window; what it shows is up to its own class in src/ui/windows/
//     ShowInfo                 a line about what stands beside the hero
//     OpenInfoPopup            what the thing under the finger is
//     notEnough, talkWindow    windows and menus that other classes open stand here under their names
// The gauges need nobody: they follow the hero, his pockets and whoever he fights.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class ArtifactPanel;
class ArtifactWindow;
class AbyssLevelWindow;
class AbyssSaveWindow;
class ArcadeWindow;
class BalanceWindow;
class Banners;
class BookWindow;
class CandleReward;
class CardWindow;
class ChestWindow;
class DailyRewards;
class DestinyWindow;
class DungeonWindow;
class Enemy;
class FirstVisit;
class GiftWindow;
class InventoryGrid;
class LevelPicker;
class MonsterShopWindow;
class NotEnoughWindow;
class NoticeBoard;
class PauseMenu;
class RelicBar;
class RevivePopup;
class ShopWindow;
class StatPanel;
class TalkWindow;
class TradeWindow;
class UnderMenu;
class WaveBuffWindow;
class WaveDisplay;
enum class AlterType : int;

class UIManager : public Singleton<UIManager, Singletons::uiManager> {
public:
    Ref<UnderMenu> underMenu;
    Ref<InventoryGrid> inventoryGrid;
    Ref<StatPanel> statPanel;
    Ref<Banners> banners;
    Ref<PauseMenu> pauseMenu;
    Ref<RelicBar> relicBar;
    Ref<RevivePopup> reviveOffer;
    Ref<CandleReward> candleReward;
    Ref<BalanceWindow> balanceWindow;
    Ref<DestinyWindow> destinyWindow;
    Ref<ArtifactPanel> artifactPanel;
    Ref<ArtifactWindow> artifactWindow;
    Ref<ChestWindow> chestWindow;
    Ref<AbyssSaveWindow> abyssSave;
    Ref<TalkWindow> talkWindow;
    Ref<TradeWindow> tradeWindow;
    Ref<CardWindow> cardWindow;
    Ref<DungeonWindow> dungeonWindow;
    Ref<AbyssLevelWindow> abyssLevelWindow;
    Ref<LevelPicker> levelPicker;
    Ref<ShopWindow> shopWindow;
    Ref<NotEnoughWindow> notEnough;  // "not enough gold": every purchase opens it
    Ref<GiftWindow> giftWindow;      // gives, and shows what was given
    Ref<DailyRewards> dailyRewards;
    Ref<NoticeBoard> noticeBoard;
    Ref<MonsterShopWindow> monsterShop;
    Ref<BookWindow> bookWindow;
    Ref<ArcadeWindow> arcadeWindow;
    Ref<FirstVisit> firstVisit;
    Ref<WaveDisplay> waveDisplay;
    Ref<WaveBuffWindow> waveBuffWindow;

    // Popups move while the game is paused too, and one is open exactly while its object is on. The frame is what
    // grows: the popup itself or a part of it.
    void OpenPopup(Object& popup, Object& frame);
    void OpenPopup(Object& popup) { OpenPopup(popup, popup); }
    void ClosePopup(Object& popup, Object& frame);
    void ClosePopup(Object& popup) { ClosePopup(popup, popup); }
    bool IsWindowOpen() const;   // one that stops the hero
    bool IsTalkCovered() const;  // by a window that opened after it
    bool CloseTopPopup();        // the back key; tells whether there was one to answer it

    // What the thing under the finger is.
    void OpenInfoPopup(const Sprite& icon, const std::string& name, const std::string& text);
    void CloseInfoPopup();
    bool IsReading() const;  // about a thing in the bag, a relic, a sign of state

    // The hero's state.
    void SetGoldText();
    void AlertHit();      // reddens the edges of the screen
    void SetExpSlider();  // his level, and how far the next one is
    void PlayerAbyssExperienceChange();
    void SetStackDamage();  // what he owes the credit card

    void ShowBossClear();  // the name of the boss that has fallen
    void ShowBossName(const std::string& name);
    void HideBossName();
    void ShowBossCard(const std::string& kind);  // his picture and name across the screen
    void HideBossCard();

    // Where he is. Stages, floors and arcade modes have their names here.
    Ref<Text> floorText;
    void StageNameSet();
    void FrameFloor(bool isFramed);  // while it is told of, it stays
    void FloorUISetting();           // shows what belongs to the present room
    std::string GetStageText() const;
    std::string GetPrevStageText() const;    // whence the way to this stage leads
    std::string GetStageTextResult() const;  // the stage to which this room belongs
    std::string GetFloorText() const;
    void ShowInfo(const std::string& text);         // about what stands beside him; empty hides it
    static std::string RelicInfo(AlterType relic);  // its name and what it does, as ShowInfo tells it
    Ref<Text> arcadeWaveTimerText;                  // how long a room still lasts
    void ShowDPS(float damageASecond);              // the lobby's meter
    void HideDPS();

protected:
    void Create() override;
    void Enable() override;
    void Start() override;
    void Update() override;

private:
    void ShowLife();
    void ShowShields(int count);
    void ShakeHPBar();
    void MeetBoss(Ref<Enemy> boss);
    void ShowBossLife();
    void SetKeyText();
    void OpenExpBalloon();
    void CloseExpBalloon();
    void OpenKeyOffer();  // more silver keys, where no enemy waits

    Ref<Text> heartText, playerLevelText, expBalloonText, goldText, bronzeKeyText, silverKeyText, goldKeyText, stackDamageText,
        playerAbyssLevelText, infoText, infoPopupName, infoPopupText, bossNameText, bossEnterText, dpsText;
    Ref<Slider> hpSlider, bossHPGauge, expSlider, playerAbyssExperienceGauge;
    Ref<Image> lifeNow;  // over hpSlider, which still shows what a blow has just cost
    Ref<Image> heartIcon, hitAlertImage, expSliderBar, infoPopupIconImage, bossEnterPicture;
    Ref<Object> hpBar, bossHPGaugeObject, expBalloon, silverKeyBox, goldKeyBox, stackDamage, playerAbyssLevelObject, infoPopup, bossEnter;
    Ref<CanvasGroup> infoPlate, bossPanel;
    Ref<Object> floorFrame;
    void ShowFloor();
    List<Ref<Object>> shields;  // one for each that he has; they grow by copies of the first
    Vec2 hpBarRest_{0, 0};
    // As the gauges show it.
    struct Life {
        int left = 0, most = 0, shield = 0;
        bool operator==(const Life&) const = default;
    } heroLife_, bossLife_;
    struct Opponent {
        Ref<Enemy> boss;
        int life;
    };
    List<Opponent> opponents_;      // of this room; who was struck last comes first
    bool tellsDungeonLevel = true;  // beside the name of the place
    bool countsAbyssAsOne = false;  // its first two stages as one way down
    std::string info_;              // which infoText shows, or will when it has faded

    FIELDS(underMenu, inventoryGrid, statPanel, banners, pauseMenu, relicBar, reviveOffer, candleReward, balanceWindow, destinyWindow,
           artifactPanel, artifactWindow, chestWindow, abyssSave, talkWindow, tradeWindow, cardWindow, dungeonWindow, abyssLevelWindow,
           levelPicker, shopWindow, notEnough, giftWindow, dailyRewards, noticeBoard, monsterShop, bookWindow, arcadeWindow, firstVisit,
           waveDisplay, waveBuffWindow, hpBar, hpSlider, lifeNow, heartIcon, heartText, shields, hitAlertImage, bossHPGauge,
           bossHPGaugeObject, floorText, arcadeWaveTimerText, playerLevelText, expBalloonText, goldText, bronzeKeyText, silverKeyText,
           goldKeyText, stackDamageText, playerAbyssLevelText, infoPlate, infoText, infoPopupName, infoPopupText, bossNameText, dpsText,
           expSlider, playerAbyssExperienceGauge, expSliderBar, infoPopupIconImage, expBalloon, silverKeyBox, goldKeyBox, stackDamage,
           playerAbyssLevelObject, infoPopup, bossPanel, bossEnter, bossEnterText, bossEnterPicture, floorFrame, tellsDungeonLevel,
           countsAbyssAsOne)
    CALLS(UIManager, OpenExpBalloon, CloseExpBalloon, OpenKeyOffer)
};

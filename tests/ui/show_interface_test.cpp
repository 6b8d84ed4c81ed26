// Every window of the interface, on two kinds of phone and in a language with long words. SHOW_TO=folder keeps the
// pictures.
#include "engine/draw/camera.h"
#include "lobby/daily_rewards.h"
#include "ui/banners.h"
#include "ui/books/book_window.h"
#include "ui/interface_world.h"
#include "ui/menu/button_input_manager.h"
#include "ui/menu/under_menu.h"
#include "ui/windows/candle_reward.h"
#include "ui/windows/gift_window.h"
#include "ui/windows/notice_board.h"
#include "ui/windows/pause_menu.h"
#include "ui/windows/monster_shop_window.h"
#include "ui/windows/not_enough_window.h"
#include "ui/windows/revive_popup.h"
#include "ui/windows/shop_window.h"

TEST_F(InterfaceTest, DrawsWithoutAComplaint) {
    New<Camera>("Camera");
    Singletons::gridManager->selectedStage = 1;
    hero->SetHP(5);
    hero->SetShield(3);
    Singletons::inventoryManager->InventoryDataSet("SilverKey_12;Hourglass_3;MonsterEssence2_1234;RoyalKey_1;SkinToken_8");
    Singletons::infomation->Gold(12345);
    for (auto [name, width, height, language] :
         {std::tuple("small", 432, 864, LanguageCode::USA), std::tuple("tall", 1080, 2340, LanguageCode::Germany)}) {
        Screen::Resize(width, height);
        Singletons::infomation->SelectedLanguage(int(language));
        Ui().floorText->text = Ui().GetStageText() + " Lv.01\n<size=150%>B 9F</size>";
        auto show = [&](const char* what) { Show(std::string(name) + "_" + what); };
        Run(1);
        Play::Tap("underInfoToggle");
        Ui().ShowInfo("<sprite=0> 50");
        Run(1);
        show("0_controller");
        Play::Tap("underInfoToggle");
        Ui().underMenu->SelectUnderPanel(int(UnderPanel::Inventroy));
        Run(1);
        show("1_inventory");
        Ui().underMenu->SelectUnderPanel(int(UnderPanel::MonsterBook));
        Run(1);
        show("2_book");
        Ui().underMenu->SelectUnderPanel(int(UnderPanel::Controller));
        auto& thumb = *Singletons::infomation;
        thumb.ControllerMiniMode(true);
        Singletons::ButtonInputManager->ShowController();
        Run(1);
        show("2_mini");
        thumb.OneHandMode(true);
        for (int side = 0; side < 2; ++side) {
            thumb.ControllerDir(side);
            thumb.ControllerSize(2 * side);
            Singletons::ButtonInputManager->ShowController();
            Run(0.1f);
            show(side ? "2_right" : "2_left");
        }
        thumb.OneHandMode(false);
        thumb.ControllerMiniMode(false);
        Singletons::ButtonInputManager->ShowController();
        for (int tab = 0; tab < 5; ++tab) {
            Game().GamePause();
            Ui().pauseMenu->SelectOptionTab(tab);
            Run(1);
            show(("3_pause_" + std::to_string(tab)).c_str());
            Game().GameResume();
            Run(1);
        }
        Ui().pauseMenu->OpenGiveUpPopup();
        Run(1);
        show("4_question");
        Ui().pauseMenu->CloseGiveUpPopup();
        Run(1);
        Ui().reviveOffer->OpenRevivePopup();
        Run(3);
        show("5_revive");
        Ui().notEnough->Open(ItemType::Hourglass);
        Run(1);
        show("6_not_enough");
        Ui().notEnough->Close();
        Ui().reviveOffer->CloseRevivePopup();
        for (ItemType goods : {ItemType::Gold, ItemType::Hourglass}) {
            Ui().shopWindow->OpenPage(goods);
            Run(1);
            show(("9_shop_" + NameOf(goods)).c_str());
        }
        Ui().shopWindow->OpenSupporters();
        Run(1);
        show("9_thanks");
        Ui().shopWindow->Close();
        Ui().dailyRewards->OpenDailyPopup();
        Run(1);
        show("9_daily");
        Ui().dailyRewards->SelectDailyReward(0);
        Ui().giftWindow->Give(ItemType::Gold, 2000);
        Run(1);
        show("9_gifts");
        Play::Tap("giftPopup");
        Run(1);
        Ui().dailyRewards->OpenDailyWeekPopup();
        Run(1);
        show("9_days");
        Ui().dailyRewards->CloseDailyWeekPopup();
        for (BookPage page : ValuesOf<BookPage>()) {
            Ui().bookWindow->OpenPage(page);
            Run(1);
            show(("9_book_" + NameOf(page)).c_str());
        }
        Ui().bookWindow->Close();
        Singletons::monsterShopManager->ResetStore();
        Ui().monsterShop->OpenMonsterShop();
        Run(1);
        show("9_monster_shop");
        Ui().monsterShop->CloseMonsterShop();
        Ui().noticeBoard->OpenRuvoNoticePanel();
        Run(1);
        show("9_letters");
        Play::Tap("Season");
        Run(1);
        show("9_season");
        Ui().CloseTopPopup();
        Run(1);
        Ui().candleReward->OpenCandleReward();
        Run(1);
        show("6_candle");
        Ui().object().Find("candlePopup")->SwitchOff();
        for (auto relic : {AlterType::Ice, AlterType::Gold, AlterType::Halo}) Singletons::buffDebuffManager->relics.push_back({relic});
        Singletons::buffDebuffManager->synergies.push_back({SynergyType(0)});
        Singletons::buffDebuffManager->RelicsChange();
        Part("bossHPGaugeObject").SwitchOn();
        Part("bossHPGaugeObject").Get<Slider>()->Value(0.7f);
        Ui().ShowBossClear();
        Run(0.5f);
        Ui().AlertHit();
        show("7_boss");
        Part("bossHPGaugeObject").SwitchOff();
        Ui().banners->EnemyLevelUp(MonsterType::Slime, 2);
        Ui().banners->FindAlter(AlterType::CreditCard);
        Run(1);
        show("8_banners");
        Run(6);
    }
}

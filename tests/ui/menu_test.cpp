#include "ui/interface_world.h"
#include "ui/menu/button_input_manager.h"
#include "ui/menu/inventory_grid.h"
#include "ui/menu/under_menu.h"

namespace {
class MenuTest : public InterfaceTest {
protected:
    static UnderMenu& Menu() { return *Ui().underMenu; }
    static InventoryGrid& Grid() { return *Ui().inventoryGrid; }
    static Vec2& CameraPlace() { return Singletons::followCamera->followOffset; }
    static std::string FrameOf(int slot) { return Grid().inventorySlots[slot]->object().Find("itemSlot")->Get<Image>()->sprite.Name(); }
};
}  // namespace

TEST_F(MenuTest, FoldsAwayAndIsFoundFolded) {
    EXPECT_EQ(CameraPlace(), FollowCamera::downOffset);
    Play::Tap("FoldButton");
    Play::Tap("FoldButton");
    Run(1);
    EXPECT_TRUE(Menu().IsMenuFolded()) << "while it moves it can't be turned back";
    EXPECT_EQ(Part("underPanelTransform").LocalPosition().y, -76);
    EXPECT_EQ(CameraPlace(), FollowCamera::upOffset);
    EXPECT_EQ(Store::Secure().Int("MenuFolded"), 1);

    Ui().object().Destroy();
    Frame();
    MakeObject("ui/game/interface").SwitchOn();
    EXPECT_EQ(Part("underPanelTransform").LocalPosition().y, -76);
    Play::Tap("ControllerTab");
    Run(1);
    EXPECT_FALSE(Menu().IsMenuFolded()) << "any tab opens it";
    EXPECT_EQ(Store::Secure().Int("MenuFolded"), 0);
}

TEST_F(MenuTest, OneWindowIsShownAtATime) {
    Menu().ShowNewPin(UnderPanel::Inventroy, true);
    Play::Tap("InventroyTab");
    EXPECT_TRUE(Part("InventroyPanel").IsOn());
    EXPECT_FALSE(Part("ControllerPanel").IsOn());
    EXPECT_FALSE(Part("InventroyTab/Pin").IsOn());
    Game().selectedNPC = NPCType::Priest;
    Play::Tap("ControllerTab");
    EXPECT_TRUE(Part("InventroyPanel").IsOn()) << "somebody is speaking";
}

TEST_F(MenuTest, EverythingOwnedHasASlot) {
    auto& inventory = *Singletons::inventoryManager;
    Play::Tap("InventroyTab");
    inventory.Change(InventoryItemType::MonsterEssence2, 1234);
    inventory.Change(InventoryItemType::Hourglass, 2);
    EXPECT_EQ(Grid().inventorySlots.Count(), 28);
    EXPECT_EQ(FrameOf(0), "slot_grade_1");
    EXPECT_EQ(FrameOf(1), "slot_grade_5");
    EXPECT_EQ(FrameOf(2), "slot");
    EXPECT_EQ(TextOf("inventroyContent/itemCount"), "1.2K");

    Frame();
    Input::PressPointer(Canvas::ToScreen(Grid().inventorySlots[0]->object().Position()));
    Run(0.5f);
    EXPECT_TRUE(Part("infoPopup").IsOn());
    Input::ReleasePointer();
    Run(0.5f);
    EXPECT_TRUE(Part("infoPopup").IsOn()) << "who tapped it may read on";
    Play::Key("W");
    Run(0.5f);
    EXPECT_FALSE(Part("infoPopup").IsOn());
}

TEST_F(MenuTest, APaperHasRoomForAllItsWords) {
    Ui().OpenInfoPopup("icon_coin", "Gold", "1\n2\n3\n4\n5\n6\n7\n8\n9");
    Run(0.5f);
    EXPECT_GT(Rect::Of(Part("infoPopupText")).LowerLeft().y, Rect::Of(Part("infoPopup")).LowerLeft().y);
}

TEST_F(MenuTest, BoughtSlotsTakeThePlaceOfLockedOnes) {
    Play::Tap("InventroyTab");
    Grid().PurchaseInventorySlot(7);
    EXPECT_EQ(Grid().inventorySlots.Count(), 35);
    EXPECT_EQ(Grid().inventoryLockSlots.Count(), 7);
    auto firstLocked = Grid().inventoryLockSlots.front();
    Grid().PurchaseInventorySlot(7);
    EXPECT_EQ(Grid().inventorySlots[35], firstLocked);
    EXPECT_EQ(Grid().inventorySlots.Count(), 42);
    EXPECT_EQ(Grid().inventoryLockSlots.Count(), 7);
    EXPECT_EQ(Store::Secure().Int("InventorySlotCount"), 42);
}

TEST_F(MenuTest, TheThumbChoosesWhereItsButtonsLie) {
    auto shown = [] {
        std::string all;
        for (const char* name : {"controllerCenter", "controllerCenterMini", "controllerLeft/Large", "controllerLeft/Middle",
                                 "controllerLeft/Small", "controllerRight/Small"})
            if (Part(name).IsOn()) all += std::string(name) + " ";
        return all;
    };
    auto hold = [](float seconds) {
        Input::PressPointer(Canvas::ToScreen(Part("controllerChangeIndicator").Position()));
        Run(seconds);
        Input::ReleasePointer();
        Frame();
    };
    EXPECT_EQ(shown(), "controllerCenter ");
    hold(1.9f);
    EXPECT_EQ(shown(), "controllerCenter ");
    hold(2.1f);
    EXPECT_EQ(shown(), "controllerCenterMini ");
    auto& buttons = *Singletons::ButtonInputManager;
    Singletons::infomation->OneHandMode(true);
    buttons.ShowController();
    EXPECT_EQ(shown(), "controllerLeft/Middle ");
    EXPECT_EQ(TextOf("controllerLeftRatioText"), "60%");
    buttons.OneHandSizeChange();
    EXPECT_EQ(shown(), "controllerLeft/Small ");
    buttons.OneHandSwap();
    EXPECT_EQ(shown(), "controllerRight/Small ");
    buttons.OneHandSizeChange();
    EXPECT_EQ(Singletons::infomation->ControllerSize(), 0);
}

// Tabs and windows of what outlives every run.
#include "core/texts/string_manager.h"
#include "engine/widgets/pointer_area.h"
#include "game/small_room.h"
#include "loot/artifact_manager.h"
#include "loot/treasure_manager.h"
#include "services/test_channel.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"
#include "ui/windows/artifact_window.h"
#include "ui/windows/chest_window.h"

namespace {
class GrowthWindowsTest : public SmallRoom {
protected:
    void SetUp() override {
        SmallRoom::SetUp();
        Open({"####", "#.@#", "####"});
        Profile().SelectedLanguage(int(LanguageCode::USA));
        Profile().Keep(&Infomation::tutorial, 4);  // there are tabs
    }
    static UIManager& Ui() { return *Singletons::uiManager; }
    static ArtifactManager& Owned() { return *Singletons::artifactManager; }
    static Infomation& Profile() { return *Singletons::infomation; }
    static Object& Part(const char* path) { return *Ui().object().Find(path); }
    static const std::string& TextOf(const char* path) { return Part(path).Get<Text>()->text; }
};
}  // namespace

TEST_F(GrowthWindowsTest, TheTabShowsWhatIsOwnedAndMarksWhatIsNew) {
    Owned().AddArtifact(0, 7);
    Owned().AddArtifact(5, 3);
    Owned().AddStone(2, 50);
    EXPECT_TRUE(Part("ArtifactTab/Pin").IsOn());
    Play::Tap("ArtifactTab");
    Run(0.5f);
    EXPECT_EQ(TextOf("artifactSlots/First/level"), "7");
    EXPECT_TRUE(Part("artifactSlots/First/newPin").IsOn());
    auto area = Part("artifactSlots/Second/area").Get<PointerArea>();
    area->enter.Raise(*area);
    EXPECT_EQ(TextOf("infoPopupName"), "Guardian Medal +2");
}

TEST_F(GrowthWindowsTest, AVideoShortensTheWaitForAnArtifact) {
    TestChannel channel;
    Profile().Gold(6000);
    Owned().AddArtifact(2, 10);
    Ui().artifactWindow->OpenArtifactSelectGroup();
    Run(0.5f);
    Play::Tap("Choice/Third");
    Play::Tap("artifactMakeButton");
    Frame();
    EXPECT_EQ(Profile().Gold(), 1000);
    EXPECT_EQ(TextOf("artifactMakingTimeText"), "10:00");
    size_t asked = channel.sent.size();
    TapBlindly("artifactMakingGroup/Get");
    EXPECT_EQ(channel.sent.size(), asked) << "a finger that pressed twice";
    Play::Tap("artifactMakingGroup/Get");
    channel.Video(true);
    Run(0.5f);
    EXPECT_EQ(Owned().Level(2), 1);
    EXPECT_EQ(TextOf("giftTitle"), "New medal!");
}

TEST_F(GrowthWindowsTest, TheChestTellsWhatItsLevelsBring) {
    for (int i = 0; i < 16; ++i) Singletons::treasureManager->AddChestExperience();
    Ui().chestWindow->OpenChest();
    Run(0.5f);
    EXPECT_EQ(TextOf("chestLevelText"), "Chest level 5");
    EXPECT_EQ(TextOf("chestGoldRewardText"), "X 700");
    EXPECT_TRUE(Part("buffADButton").IsOn());
}

TEST_F(GrowthWindowsTest, BlessingsAreBoughtBehindTheirTab) {
    Room().mapIndex = GridManager::AbyssStart;
    Singletons::gridManager->selectedStage = GridManager::FirstAbyssStage;
    Profile().Keep(&Infomation::playerAbyssPoint, PlayerType::SwordMan, 7);
    Frame();
    Play::Tap("BlessTab");
    Run(0.5f);
    Play::Tap("blessPanel/Shield/Upgrade");
    Frame();
    EXPECT_EQ(TextOf("abyssPointText"), "5");
    EXPECT_EQ(TextOf("blessPanel/Shield/Value"), "Shield +1");
}

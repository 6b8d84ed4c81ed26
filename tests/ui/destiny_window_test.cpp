#include "ui/windows/destiny_window.h"

#include "ui/interface_world.h"
#include "ui/windows/not_enough_window.h"

class DestinyWindowTest : public InterfaceTest {};

TEST_F(DestinyWindowTest, AnotherMasterCostsGold) {
    auto& profile = *Singletons::infomation;
    profile.Gold(9'999);
    Ui().destinyWindow->Open();
    Run(1);
    Play::Tap("changeButton");
    EXPECT_EQ(profile.DungeonMasterType, 0);
    Run(1);
    Ui().notEnough->Close();
    Run(1);
    Play::Tap("Keep");
    Run(1);
    EXPECT_FALSE(Ui().IsWindowOpen());
    EXPECT_EQ(profile.DestinyAlter(), 1);

    profile.Gold(10'000);
    Ui().destinyWindow->Open();
    Run(1);
    Play::Tap("changeButton");
    EXPECT_EQ(profile.Gold(), 0);
    EXPECT_EQ(profile.DungeonMasterType, 1);
    EXPECT_EQ(Store::Secure().Int("DungeonMasterType"), 1);
}

#include "core/alram.h"
#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "run/splash.h"
#include "core/texts/string_manager.h"
#include "engine/device/device.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"
#include "fixture.h"

#include <filesystem>
#include <fstream>

#include <unistd.h>

namespace {
class SplashTest : public GameTest {
protected:
    static float Bar() { return Find("loadSlider").Get<Slider>()->Value(); }
};
}  // namespace

TEST_F(SplashTest, LeadsIntoTheGameBehindAMovingBar) {
    Load("0.Splash");
    Frame();
    EXPECT_EQ(Find("versionText").Get<Text>()->text, "Ver. " + Device::Version());
    EXPECT_EQ(Singletons::soundManager->musicAudio->clip, Singletons::soundManager->splashBGM);
    float before = 0;
    for (int i = 0; i < 5; ++i) {
        Run(0.25f);
        EXPECT_GE(Bar(), before);
        before = Bar();
    }
    EXPECT_GT(before, 0.5f);
    EXPECT_EQ(Singletons::infomation->prevSceneName, "0.Splash");
    EXPECT_TRUE(Scenes::IsLoading());
    Run(3);
    EXPECT_EQ(Scenes::Active(), "Game");
}

TEST_F(SplashTest, LeadsNewcomersIntoTheStory) {
    for (auto [progress, scene] : {std::pair{0, "1.Tutorial"}, {1, "2.Tutorial"}, {2, "Game"}}) {
        Store::Secure().Write("Tutorial", progress);
        Load("0.Splash");
        Singletons::infomation->InfomationInit();
        Run(5);
        EXPECT_EQ(Scenes::Active(), scene);
    }
}

TEST_F(SplashTest, OffersANewerVersionFirst) {
    Load("0.Splash");
    Find("Title").Get<Splash>()->ruvoStoreVersion = "999.0";
    Run(2);
    EXPECT_FALSE(Scenes::IsLoading());
    Play::Tap("No");
    EXPECT_FALSE(World::Find("ruvoUpdatePanel"));
    Run(1);
    EXPECT_TRUE(Scenes::IsLoading());
}

TEST_F(SplashTest, TellsOfADamagedProfileBeforeItGoesOn) {
    auto folder = std::filesystem::temp_directory_path() / ("tavrin_splash_test" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    Store::OpenAt(folder);
    Store::Secure().Write("Gold", 9);
    Store::Close();
    std::ofstream(folder / "secure.db", std::ios::binary) << "nothing that could be read";
    ExpectError("was damaged");
    Store::OpenAt(folder);

    Load("0.Splash");
    Run(1.1f);  // the black screen is gone
    ASSERT_TRUE(Singletons::alram->IsOpend());
    EXPECT_EQ(Find("text").Get<Text>()->text, Singletons::stringManager->GetString("ProfileDamaged"));
    EXPECT_EQ(Bar(), 0);
    Play::Tap("Good");
    Run(1);
    EXPECT_GT(Bar(), 0);
    Run(3);
    Load("0.Splash");
    Run(1.1f);
    EXPECT_FALSE(Singletons::alram->IsOpend()) << "once";
    Store::OpenAt("");
    std::filesystem::remove_all(folder);
}

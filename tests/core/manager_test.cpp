/*
 * Checks the clock that Manager keeps, the text form of dates and the search for the widget under
 * a point. The tests play the device themselves: they set whether it is reachable, its focus and
 * its wall clock, and run the frames. Manager counts on from frames and takes the wall time only
 * at certain moments, which most clock tests are about.
 */
#include "core/manager.h"

#include <unistd.h>

#include <cstdlib>

#include "core/profile/date_text.h"
#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "fixture.h"
#include "services/ads_manager_ad_mob.h"

using namespace std::chrono_literals;

namespace {
class ManagerTest : public GameTest {
protected:
    void TearDown() override {
        // The pretence is static and would carry over into the next test.
        Device::PretendReachable({});
        GameTest::TearDown();
    }
};
}  // namespace

TEST_F(ManagerTest, TheClockGoesOnInAPauseAndIsSetOnReturn) {
    Manager& manager = New<Manager>();
    auto& ads = New<AdsManagerADMob>();
    auto start = manager.ServerTimeNow();
    Time::Scale(0);
    Run(3.5f);
    // Time scale 0 doesn't stop this clock, and it counts whole seconds, so 3.5 gives 3.
    EXPECT_EQ(manager.ServerTimeNow() - start, 3s);

    Device::PretendReachable(false);
    Time::FixWall(start + 48h);  // the device slept, or its owner turned the clock
    EXPECT_EQ(manager.ServerTimeNow() - start, 3s);
    Device::FocusChange(false);
    EXPECT_EQ(manager.ServerTimeNow() - start, 3s);
    // Only gaining focus takes over the wall time, cut to whole seconds; losing it changed
    // nothing. The time of the last advertisement is set along with it.
    Device::FocusChange(true);
    EXPECT_EQ(manager.ServerTimeNow(), std::chrono::floor<std::chrono::seconds>(Time::Wall()));
    EXPECT_EQ(ads.interstitialTime, manager.ServerTimeNow());
}

// Whoever turns his clock and starts the game anew wins no day by it.
TEST_F(ManagerTest, TheFirstClockOfAProgramAsksForTheTime) {
    Device::PretendReachable(true);
    Load("0.Splash");
    EXPECT_FALSE(Time::heard) << "the answer is still to come";
    Device::PretendReachable(false);
    // While unreachable there is no answer to wait for, so regaining focus is enough to count the
    // time as heard.
    Device::FocusChange(true);
    EXPECT_TRUE(Time::heard);
}

// The device's clock may be set right, or wrong, while somebody plays.
TEST_F(ManagerTest, TheNextSceneKeepsTheTimeThatWasHeard) {
    Device::PretendReachable(false);
    Load("0.Splash");
    auto before = Singletons::manager->ServerTimeNow();
    Time::FixWall(Time::Wall() + 48h);
    Load("Game");
    // Had the new scene taken the wall time afresh, the difference would be about 48h.
    EXPECT_LT(Singletons::manager->ServerTimeNow() - before, 1h);
}

// Who lets his computer sleep has his gift in the morning.
TEST_F(ManagerTest, DaysPassWhileNobodyDrawsThem) {
    double before = Time::Passed();
    usleep(2000);
    EXPECT_EQ(Time::Passed(), before) << "tests keep the time of their frames";
    // From here Passed() follows real time, so the 2 ms of sleep show without a frame.
    Time::LetPass();
    before = Time::Passed();
    usleep(2000);
    EXPECT_GT(Time::Passed(), before);
}

TEST_F(ManagerTest, DatesAreStoredInThePlayersTime) {
    // India is 5:30 ahead of Greenwich, so 23:59:58 there is 18:29:58 UTC, and the half hour shows
    // mistakes in the minutes too. tzset() makes the C library read the changed variable, here and
    // when it is removed again.
    setenv("TZ", "Asia/Kolkata", 1);
    tzset();
    auto moment = ParseDate("2026-12-31 23:59:58");
    ASSERT_TRUE(moment);
    EXPECT_EQ(*moment, Time::WallTime(1798741798s)) << "18:29:58 in Greenwich";
    EXPECT_EQ(DateText(*moment), "2026-12-31 23:59:58");
    EXPECT_EQ(DateText(DayOf(*moment)), "2026-12-31 00:00:00");
    EXPECT_EQ(HourOf(*moment), 23);
    // The whole text must fit the form: a date without a time fails, and so do extra words behind
    // it.
    for (const char* wrong : {"", "yesterday", "2026-12-31", "2026-12-31 23:59:58 or so"}) EXPECT_FALSE(ParseDate(wrong)) << wrong;
    unsetenv("TZ");
    tzset();
}

TEST_F(ManagerTest, KnowsTheWidgetUnderThePointer) {
    Manager& manager = New<Manager>();
    MakeObject("ui/alert").SwitchOn();
    Vec2 middle{float(Screen::Width()) / 2, float(Screen::Height()) / 2};
    Frame();
    EXPECT_FALSE(manager.IsPointerOverUIObject(middle));
    Find("Alert").Find("window")->SwitchOn();
    Frame();
    EXPECT_EQ(manager.GetPointerOverUIObject(middle)->name, "Paper");
}

/*
 * Feeds frames of fixed length to the frame-rate chooser and the frame-time label, so the results
 * don't hang on the machine's speed.
 */
#include "core/view/auto_frame_rate.h"
#include "core/view/show_fps.h"
#include "fixture.h"

using FrameRateTest = GameTest;

TEST_F(FrameRateTest, FewerFramesAreAskedForWhereTheyTakeTooLong) {
    auto& rate = New<AutoFrameRate>();
    // As the limiter lets them through.
    auto seconds = [&](int count, int framesASecond) {
        framesASecond = std::min(framesASecond, rate.TargetFrameRate());
        for (int i = 0; i < count * framesASecond + 1; ++i) Frame(1.0f / float(framesASecond));
    };
    seconds(1, 30);
    EXPECT_EQ(rate.TargetFrameRate(), 55);
    seconds(1, 45);
    EXPECT_EQ(rate.TargetFrameRate(), 55);
    seconds(20, 20);
    EXPECT_EQ(rate.TargetFrameRate(), 30);
    Time::Scale(0);
    seconds(1, 10);
    Time::Scale(1);
    // The target is read once per call of seconds(), so twenty short calls let frames shorten as
    // it climbs, where one long call would stay at 30.
    for (int i = 0; i < 20; ++i) seconds(1, 60);
    EXPECT_EQ(rate.TargetFrameRate(), 60);
}

TEST_F(FrameRateTest, TellsHowLongAFrameTakes) {
    auto& shown = New<ShowFPS>();
    for (int i = 0; i < 200; ++i) Frame(0.02f);
    EXPECT_EQ(shown.Label(), "20.0 ms *50fps");
}

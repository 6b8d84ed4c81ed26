#include "engine/input/input.h"

#include <gtest/gtest.h>

namespace {
// A tap can be shorter than a frame.
TEST(InputTest, APressAndItsReleaseAreSeenInDifferentFrames) {
    Input::Reset();
    Input::PressKey("W");
    Input::ReleaseKey("W");
    Input::PressPointer({10, 20});
    Input::ReleasePointer();
    Input::BeginFrame();
    EXPECT_TRUE(Input::KeyDown("W"));
    EXPECT_FALSE(Input::KeyUp("W"));
    Input::BeginFrame();
    EXPECT_TRUE(Input::KeyUp("W"));
    EXPECT_TRUE(Input::PointerDown());
    EXPECT_EQ(Input::Pointer(), Vec2(10, 20));
    Input::BeginFrame();
    EXPECT_TRUE(Input::PointerUp());
    EXPECT_FALSE(Input::AnyHeld());
}

TEST(InputTest, NothingStaysPressedWhenTheFocusIsLost) {
    Input::Reset();
    Input::PressKey("W");
    Input::PressPointer({0, 0}, 1);
    Input::BeginFrame();
    EXPECT_EQ(Input::TouchCount(), 1);
    Input::ReleaseAll();
    Input::BeginFrame();
    EXPECT_TRUE(Input::KeyUp("W"));
    EXPECT_FALSE(Input::AnyHeld());
    Input::Reset();
}
}  // namespace

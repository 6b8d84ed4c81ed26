// The whole game in memory: a hidden screen, the stores of somebody who has only been through the lessons, a fixed seed and a
// clock that only moves when a test says so. Keys, swipes and taps come from Play. A test fails on every logged error that it
// didn't expect.
//
//     TEST_F(GameTest, TheDoorOpens) {
//         Load("Game");
//         Play::Swipe("up");
//         Run(0.5f);
//         EXPECT_TRUE(Find("Door")->Get<Door>()->IsOpen());
//     }
#pragma once
#include <gtest/gtest.h>

#include <functional>

#include "engine/app/play.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/content/scenes.h"
#include "engine/content/template.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/time/clock.h"
#include "probe.h"

class GameTest : public testing::Test {
protected:
    void SetUp() override;
    void TearDown() override;

    static void Frame(float seconds = 1.0f / 60) { World::Frame(seconds); }
    static void Run(float seconds) { World::Run(seconds); }
    // Steps frame by frame until it holds, and tells after how many seconds; gives up at the limit.
    static float Until(const std::function<bool()>& holds, float limit = 10);
    static void Load(const std::string& scene);
    static Object& Find(const std::string& name);       // throws when there is no such active object
    static void TapBlindly(const std::string& object);  // before a player can have seen it

    // An error with this text must be logged.
    void ExpectError(const std::string& part) { expected_.push_back(part); }

private:
    static void ExpectKnownKeys();

    std::vector<std::string> expected_;
};

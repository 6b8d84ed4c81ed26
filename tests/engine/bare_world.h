// A world without content, screen or sound, for tests of the engine's own rules.
#pragma once
#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "engine/objects/world.h"
#include "engine/time/clock.h"
#include "probe.h"

class BareWorld : public testing::Test {
protected:
    void SetUp() override {
        Log::Clear();
        Log::Quiet(true);
        Time::Reset();
        World::Open();
    }
    void TearDown() override {
        World::Close();
        EXPECT_EQ(Log::Errors(), expected);
        Log::Quiet(false);
    }
    static void Frame(float seconds = 1.0f / 60) { World::Frame(seconds); }

    std::vector<std::string> expected;  // errors that the test provokes
};

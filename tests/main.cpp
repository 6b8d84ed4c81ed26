#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/device/device.h"

namespace {
// Ends the program with the test that hangs, so that ./test can name it.
struct Patience : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { alarm(600); }
    void OnTestEnd(const testing::TestInfo&) override { alarm(0); }
};
}  // namespace

int main(int argc, char** argv) {
    // No test opens a window or makes a noise.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    testing::InitGoogleTest(&argc, argv);
    // Who looks into a single test with a debugger may take his time.
    if (std::getenv("GTEST_TOTAL_SHARDS")) testing::UnitTest::GetInstance()->listeners().Append(new Patience);
    Device::End(RUN_ALL_TESTS());
}

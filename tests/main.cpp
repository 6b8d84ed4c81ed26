#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/device/device.h"

int main(int argc, char** argv) {
    // No test opens a window or makes a noise.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    testing::InitGoogleTest(&argc, argv);
    Device::End(RUN_ALL_TESTS());
}

#include "engine/app/application.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "engine/device/device.h"
#include "engine/device/store.h"

// The profile's copy is still being written then.
TEST(ApplicationTest, WithoutADisplayTheGameSaysSoAndEnds) {
    const auto folder = std::filesystem::temp_directory_path() / ("tavrin_unseen" + std::to_string(getpid()));
    Store::OpenAt((folder / "tavrin").string());
    {
        Store::OneWrite together;
        for (int i = 0; i < 500; ++i) Store::Secure().Write("Value" + std::to_string(i), i);
    }
    Store::Close();
    std::fflush(nullptr);
    for (int i = 0; i < 10; ++i) {
        pid_t game = fork();
        if (game == 0) {
            for (auto name : {"DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"}) unsetenv(name);
            setenv("SDL_VIDEODRIVER", "", true);
            setenv("XDG_DATA_HOME", folder.c_str(), true);
            SDL_ResetHint(SDL_HINT_VIDEODRIVER);
            if (!std::freopen("/dev/null", "w", stderr)) _exit(2);
            char name[] = "tavrin", *arguments[] = {name};
            Device::End(Application::Main(1, arguments));
        }
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFEXITED(status)) << "stopped by signal " << WTERMSIG(status) << " at start " << i + 1;
        ASSERT_EQ(WEXITSTATUS(status), 1);
    }
    std::filesystem::remove_all(folder);
}

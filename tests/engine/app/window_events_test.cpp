// The real window, on a display that is only pretended.
#include "engine/app/window_events.h"

#include <SDL.h>

#include "engine/bare_world.h"
#include "engine/device/device.h"
#include "engine/draw/screen.h"

namespace {
class WindowEventsTest : public BareWorld {
protected:
    void SetUp() override {
        BareWorld::SetUp();
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "dummy", SDL_HINT_OVERRIDE);
        Screen::OpenWindow("Tavrin", 432, 864);
        WindowEvents::Deliver();  // what its opening has told
    }
    void TearDown() override {
        Tell(SDL_WINDOWEVENT_FOCUS_GAINED);
        Screen::Close();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        BareWorld::TearDown();
    }
    static void Tell(SDL_WindowEventID what) {
        SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = Uint8(what)}};
        SDL_PushEvent(&event);
        WindowEvents::Deliver();
    }
};
}  // namespace

TEST_F(WindowEventsTest, TheGameStandsStillUntilTheFocusIsBack) {
    Tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_FALSE(WindowEvents::IsHidden());
    Tell(SDL_WINDOWEVENT_FOCUS_LOST);
    EXPECT_TRUE(WindowEvents::IsHidden());
    Tell(SDL_WINDOWEVENT_MINIMIZED);
    Tell(SDL_WINDOWEVENT_RESTORED);
    EXPECT_TRUE(WindowEvents::IsHidden()) << "it can be seen, but the player is elsewhere";
    Tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_FALSE(WindowEvents::IsHidden());
}

TEST_F(WindowEventsTest, TheWindowIsNoHigherThanTheDesktop) {
    SDL_Rect desktop;
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &desktop), 0);
    EXPECT_LT(desktop.h, 864);
    Screen::Draw();  // which looks how large the window has become
    EXPECT_LT(Screen::Height(), desktop.h);
    EXPECT_EQ(Screen::SideBar(), 0);
}

// The videos that the player has in hand. They are the only price in the game's store, so there are few; while some are
// missing, another comes every few minutes.
#pragma once
#include "engine/time/clock.h"

class VideoSupply {
public:
    static int Count();
    static void TakeOne();

private:
    // How long until all are there again. A clock that was set back doesn't lengthen it.
    static std::chrono::seconds Missing();
};

// The videos that the player has in hand. They are the only price in the game's store, so there are few; while some are
// missing, another comes every few minutes.
#pragma once
#include <chrono>

#include "services/channel/channel.h"

class VideoSupply {
public:
    static int Count();
    static std::chrono::seconds Wait(VideoFor whom);  // until there is one for him
    static void TakeOne();
};

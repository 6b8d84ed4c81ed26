// The videos that the player has in hand. They are the only price in the game's store, so there are few; while some are
// missing, another comes every few minutes.
#pragma once
class VideoSupply {
public:
    static int Count();
    static void TakeOne();
};

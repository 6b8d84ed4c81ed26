// What heroes and their growth cost.
#pragma once
#include "core/by_kind.h"
#include "lobby/roster/hero_classes.h"

struct HeroPrices {
    ByKind<SpecialPlayerType, int> gold;            // to have one join at once
    ByKind<WeeklyRewardPlayerType, int> tickets;
    int call = 1000;                                // one at the fire
    int eightPieces = 2000, missingPiece = 250;
    RECORD(gold, tickets, call, eightPieces, missingPiece)
};

// Videos that can be seen again only after a while. Whoever takes one is reminded when the next is due.
#pragma once
#include "engine/base/named_enum.h"
#include "engine/time/clock.h"

NAMED_ENUM(TimedOffer, Summon, Pieces, Gold, Hourglass, Buff)

class TimedOffers {
public:
    static std::chrono::seconds Left(TimedOffer offer);
    static bool IsDue(TimedOffer offer) { return Left(offer).count() == 0; }
    static void Take(TimedOffer offer);
};

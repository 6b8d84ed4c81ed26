#include "services/timed_offers.h"

#include "core/profile/stored_moment.h"
#include "services/notification_manager.h"

namespace {
using namespace std::chrono_literals;

struct Terms {
    StoredMoment due;
    std::chrono::seconds wait;
    Terms(const char* key, std::chrono::seconds wait) : due(key, wait), wait(wait) {}
};
Terms terms[] = {
    {"ADGachaTime", 4h}, {"ADGetExpTime", 1h}, {"PurchaseGoldADTime", 2h}, {"PurchaseHourGlassADTime", 1h}, {"PurchaseBuffADTime", 30min},
};
}  // namespace

std::chrono::seconds TimedOffers::Left(TimedOffer offer) { return terms[int(offer)].due.Left(); }

void TimedOffers::Take(TimedOffer offer) {
    Terms& its = terms[int(offer)];
    its.due.In(its.wait);
    Singletons::notificationManager->Renew();
}

#include "services/timed_offers.h"

#include "core/manager.h"
#include "core/profile/stored_moment.h"
#include "services/notification_manager.h"

namespace {
using namespace std::chrono_literals;

struct Terms {
    StoredMoment due;
    std::chrono::seconds wait;
    PushDataID reminder;                   // `Total` for none
    Terms(const char* key, std::chrono::seconds wait, PushDataID reminder) : due(key, wait), wait(wait), reminder(reminder) {}
};
Terms terms[] = {
    {"ADGachaTime", 4h, PushDataID::Gatcha},
    {"ADGetExpTime", 1h, PushDataID::Exp},
    {"PurchaseGoldADTime", 2h, PushDataID::Gold},
    {"PurchaseHourGlassADTime", 1h, PushDataID::Hourglass},
    {"PurchaseBuffADTime", 30min, PushDataID::Total},
};
}  // namespace

std::chrono::seconds TimedOffers::Left(TimedOffer offer) { return terms[int(offer)].due.Left(); }

void TimedOffers::Take(TimedOffer offer) {
    Terms& its = terms[int(offer)];
    its.due.In(its.wait);
    if (its.reminder != PushDataID::Total) Singletons::notificationManager->Remind(its.reminder, Singletons::manager->ServerTimeNow() + its.wait);
}

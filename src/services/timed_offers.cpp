#include "services/timed_offers.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"
#include "services/notification_manager.h"

namespace {
using namespace std::chrono_literals;

struct Terms {
    const char* key;                       // the moment from which it is due
    std::chrono::seconds wait;
    PushDataID reminder;                   // `Total` for none
};
constexpr Terms terms[] = {
    {"ADGachaTime", 4h, PushDataID::Gatcha},
    {"ADGetExpTime", 1h, PushDataID::Exp},
    {"PurchaseGoldADTime", 2h, PushDataID::Gold},
    {"PurchaseHourGlassADTime", 1h, PushDataID::Hourglass},
    {"PurchaseBuffADTime", 30min, PushDataID::Total},
};
}  // namespace

std::chrono::seconds TimedOffers::Left(TimedOffer offer) {
    const Terms& its = terms[int(offer)];
    auto due = ParseDate(Store::Secure().Text(its.key));
    if (!due) return 0s;
    // A clock that was set back makes nobody wait longer than after taking it.
    return std::clamp(std::chrono::ceil<std::chrono::seconds>(*due - Singletons::manager->ServerTimeNow()), 0s, its.wait);
}

void TimedOffers::Take(TimedOffer offer) {
    const Terms& its = terms[int(offer)];
    auto due = Singletons::manager->ServerTimeNow() + its.wait;
    Store::Secure().Write(its.key, DateText(due));
    if (its.reminder != PushDataID::Total) Singletons::notificationManager->Remind(its.reminder, due);
}

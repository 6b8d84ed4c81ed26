#include "services/notification_manager.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/profile/infomation.h"
#include "core/texts/string_manager.h"
#include "engine/device/reminders.h"
#include "engine/device/store.h"
#include "services/push_data_id.h"
#include "services/timed_offers.h"

COMPONENT(NotificationManager)

namespace {
constexpr int morning = 8, evening = 22;

bool IsNight(Time::WallTime when) {
    int hour = HourOf(when);
    return hour < morning || hour >= evening;
}
Time::WallTime MorningAfter(Time::WallTime when) {
    constexpr std::chrono::hours day(24);
    Time::WallTime thisDay = DayOf(when) + std::chrono::hours(morning);
    return when < thisDay ? thisDay : DayOf(thisDay + day) + std::chrono::hours(morning);
}

void Remind(PushDataID kind, std::chrono::seconds left) {
    const auto now = Singletons::manager->ServerTimeNow();
    auto when = now + left;
    if (IsNight(when)) {
        kind = PushDataID::NightTime;
        when = MorningAfter(when);
    }
    std::string id = "Push_" + NameOf(kind);
    Reminders::Set(NameOf(kind), Told(id + "_Title"), Told(id + "_Text"), Time::Wall() + (when - now));
}
}  // namespace

void NotificationManager::Start() {
    Singletons::infomation->LanguageChange.Add(this, &NotificationManager::Renew);
    Renew();
}

void NotificationManager::Renew() {
    Reminders::Clear();
    for (auto [kind, offer] : {std::pair{PushDataID::Gatcha, TimedOffer::Summon},
                               {PushDataID::Exp, TimedOffer::Pieces},
                               {PushDataID::Gold, TimedOffer::Gold},
                               {PushDataID::Hourglass, TimedOffer::Hourglass}})
        if (Store::Secure().Bool(NameOf(kind) + "OnOff") && !TimedOffers::IsDue(offer)) Remind(kind, TimedOffers::Left(offer));
}

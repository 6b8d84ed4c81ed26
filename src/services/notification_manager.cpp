#include "services/notification_manager.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/texts/string_manager.h"
#include "engine/device/reminders.h"
#include "engine/device/store.h"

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
std::string KeyOf(PushDataID kind) { return NameOf(kind) + "OnOff"; }
}  // namespace

bool NotificationManager::IsPushOn(PushDataID kind) const { return Store::Secure().Bool(KeyOf(kind)); }
void NotificationManager::SetPushOnoff(PushDataID kind, bool pushOn) { Store::Secure().Write(KeyOf(kind), pushOn); }

void NotificationManager::Remind(PushDataID kind, Time::WallTime when) {
    if (!IsPushOn(kind)) return;
    if (IsNight(when)) {
        kind = PushDataID::NightTime;
        when = MorningAfter(when);
    }
    auto& texts = *Singletons::stringManager;
    std::string id = "Push_" + NameOf(kind);
    Reminders::Set(NameOf(kind), texts.GetString(id + "_Title"), texts.GetString(id + "_Text"),
                   Time::Wall() + (when - Singletons::manager->ServerTimeNow()));
}

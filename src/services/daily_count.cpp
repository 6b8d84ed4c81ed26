#include "services/daily_count.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"

namespace {
std::string TodayText() { return DateText(DayOf(Singletons::manager->ServerTimeNow())); }
}  // namespace

int DailyCount::Today(const std::string& key) {
    auto& store = Store::Secure();
    return store.Text(key + "Time") == TodayText() ? store.Int(key) : 0;
}

void DailyCount::Add(const std::string& key) {
    int count = Today(key) + 1;
    Store::Secure().Write(key + "Time", TodayText());
    Store::Secure().Write(key, count);
}

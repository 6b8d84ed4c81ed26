#include "core/profile/stored_moment.h"

#include <vector>

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"

namespace {
constexpr const char* seenKey = "ClockSeen";  // what the clock showed last

std::vector<StoredMoment*>& All() {
    static std::vector<StoredMoment*> moments;
    return moments;
}

// In whole seconds, for in finer units centuries don't fit.
StoredMoment::Wait Between(Time::WallTime from, Time::WallTime to) {
    return std::chrono::floor<StoredMoment::Wait>(to).time_since_epoch() - std::chrono::floor<StoredMoment::Wait>(from).time_since_epoch();
}
}  // namespace

StoredMoment::StoredMoment(const char* key, std::function<Wait()> longest) : key_(key), longest_(std::move(longest)) {
    All().push_back(this);
}

std::optional<Time::WallTime> StoredMoment::Stored() const {
    if (std::string text = Store::Secure().Text(key_); text != text_) {
        text_ = std::move(text);
        read_ = ParseDate(text_);
    }
    return read_;
}

StoredMoment::Wait StoredMoment::Left() const {
    auto moment = Stored();
    return moment ? std::clamp(Between(Singletons::manager->ServerTimeNow(), *moment), Wait(0), longest_()) : Wait(0);
}

void StoredMoment::In(Wait wait) { Store::Secure().Write(key_, MomentText(Singletons::manager->ServerTimeNow() + wait)); }

void StoredMoment::FollowClock(Time::WallTime now) {
    Store& store = Store::Secure();
    auto seen = std::max(ParseDate(store.Text(seenKey)).value_or(now), now);
    Store::OneWrite together;
    for (StoredMoment* moment : All()) {
        auto stored = moment->Stored();
        if (stored && *stored > now)
            store.Write(moment->key_, MomentText(now + std::clamp(Between(seen, *stored), Wait(0), moment->longest_())));
    }
    store.Write(seenKey, MomentText(now));
}

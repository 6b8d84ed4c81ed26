#include "services/channel/video_supply.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"
#include "services/channel/local_channel_data.h"

namespace {
constexpr const char *leftKey = "VideosMissing", *sinceKey = "VideosMissingSince";

std::chrono::seconds Period() {
    return std::chrono::minutes(LocalChannelData::Get().minutesToNextVideo);
}
}  // namespace

std::chrono::seconds VideoSupply::Missing() {
    auto& store = Store::Secure();
    std::chrono::seconds left(std::clamp<int64_t>(store.Long(leftKey), 0, Period().count() * LocalChannelData::Get().videosInHand));
    auto now = Singletons::manager->ServerTimeNow();
    auto since = ParseDate(store.Text(sinceKey)).value_or(now);
    if (since > now) store.Write(sinceKey, DateText(since = now));  // the clock was set back: the wait goes on from here
    return std::max(std::chrono::seconds(0), left - std::chrono::floor<std::chrono::seconds>(now - since));
}

int VideoSupply::Count() {
    auto missing = (Missing() + Period() - std::chrono::seconds(1)) / Period();
    return LocalChannelData::Get().videosInHand - int(missing);
}

void VideoSupply::TakeOne() {
    auto left = Missing() + Period();
    Store::Secure().Write(leftKey, int64_t(left.count()));
    Store::Secure().Write(sinceKey, DateText(Singletons::manager->ServerTimeNow()));
}

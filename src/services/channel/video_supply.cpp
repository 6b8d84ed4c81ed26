#include "services/channel/video_supply.h"

#include "core/profile/stored_moment.h"
#include "services/channel/local_channel_data.h"

namespace {
std::chrono::seconds Period() { return std::chrono::minutes(LocalChannelData::Get().minutesToNextVideo); }

StoredMoment allThere("VideosAllThere", [] { return Period() * LocalChannelData::Get().videosInHand; });
}  // namespace

int VideoSupply::Count() {
    auto missing = (allThere.Left() + Period() - std::chrono::seconds(1)) / Period();
    return LocalChannelData::Get().videosInHand - int(missing);
}

std::chrono::seconds VideoSupply::Wait(VideoFor whom) {
    auto& data = LocalChannelData::Get();
    int kept = whom == VideoFor::TheFallen ? 0 : data.keptForTheFallen;
    return std::max(allThere.Left() - Period() * (data.videosInHand - kept - 1), std::chrono::seconds(0));
}

void VideoSupply::TakeOne() { allThere.In(allThere.Left() + Period()); }

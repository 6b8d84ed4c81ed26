// What the channel on the player's own machine gives, and how often.
#pragma once
#include "engine/content/data.h"

struct LocalChannelData {
    int videosInHand = 0, keptForTheFallen = 0, minutesToNextVideo = 0, videoSeconds = 0;
    List<std::string> blockedWords;
    bool IsBlocked(const std::string& text) const {
        return std::ranges::any_of(blockedWords, [&](auto& word) { return text.find(word) != text.npos; });
    }
    static const LocalChannelData& Get() { return *Data<LocalChannelData>::Named("channel"); }
    RECORD(videosInHand, keptForTheFallen, minutesToNextVideo, videoSeconds, blockedWords)
};

// A moment up to which something waits: an offer, a coin, an artifact in the making. It lies in the store as a date.
//
// The player's clock may be wrong, and right again later. So each moment knows the longest it may wait, and when the clock
// goes back all moments go with it: nobody waits longer for that, and what was there stays there.
#pragma once
#include <functional>

#include "engine/time/clock.h"

// One for each key, as long as the program runs.
class StoredMoment {
public:
    using Wait = std::chrono::seconds;
    StoredMoment(const char* key, std::function<Wait()> longest);
    StoredMoment(const char* key, Wait longest) : StoredMoment(key, [=] { return longest; }) {}
    StoredMoment(const StoredMoment&) = delete;

    Wait Left() const;   // 0 once it has come
    void In(Wait wait);  // so long from now

    // The clock was set, or has run for a while: tells all moments what it shows.
    static void FollowClock(Time::WallTime now);

private:
    std::optional<Time::WallTime> Stored() const;

    const char* key_;
    std::function<Wait()> longest_;
    mutable std::string text_;  // as it was read last, and what it says: some ask each frame
    mutable std::optional<Time::WallTime> read_;
};

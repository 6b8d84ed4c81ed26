// Dates as they are stored and shown: "2026-12-31 23:59:59" in the player's local time, for days, seasons and gifts. What
// waits for a moment keeps it in universal time, "2026-12-31 18:29:59Z": a flight or the end of summer moves it nowhere.
#pragma once
#include <optional>
#include <string>

#include "engine/time/clock.h"

std::string DateText(Time::WallTime when);
std::string MomentText(Time::WallTime when);
std::optional<Time::WallTime> ParseDate(const std::string& text);  // either of them
Time::WallTime DayOf(Time::WallTime when);                         // its first moment
int HourOf(Time::WallTime when);

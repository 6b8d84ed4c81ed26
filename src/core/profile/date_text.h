// Moments as they are stored and shown: "2026-12-31 23:59:59" in the player's local time.
#pragma once
#include <optional>
#include <string>

#include "engine/time/clock.h"

std::string DateText(Time::WallTime when);
std::optional<Time::WallTime> ParseDate(const std::string& text);
Time::WallTime DayOf(Time::WallTime when);  // its first moment
int HourOf(Time::WallTime when);

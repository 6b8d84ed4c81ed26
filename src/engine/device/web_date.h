// The date that a web server puts into its answers.
#pragma once
#include <atomic>
#include <optional>
#include <string>

#include "engine/time/clock.h"

// Waits for the answer, so it runs on a thread of its own; gives up soon after `enough` was set.
std::optional<Time::WallTime> AskWebDate(const std::string& address, const std::atomic<bool>& enough);

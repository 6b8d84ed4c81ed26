// Messages of the desktop at a given time, where it has such a thing. They come only while the game runs, also when its
// window is hidden.
#pragma once
#include <optional>
#include <string>

#include "engine/time/clock.h"

class Reminders {
public:
    static bool CanShow();  // this desktop has what it takes

    // Takes the place of an older one of that kind.
    static void Set(const std::string& kind, const std::string& title, const std::string& text, Time::WallTime when);
    static std::optional<Time::WallTime> When(const std::string& kind);  // empty when none is set

    static void Step();  // shows what is due
    static void Clear();
};

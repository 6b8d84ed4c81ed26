#include "ui/menu/stat_line.h"

#include "core/my_math.h"
#include "engine/base/format.h"
#include "engine/time/clock.h"

namespace {
constexpr double markStays = 1;

std::string Decimals(float value) { return Format("{0:0.##}", MyMath::Math::Round(value * 1000) / 1000); }
}  // namespace

std::string StatLine::Show(int value) { return Show(std::to_string(value), float(value)); }

std::string StatLine::Show(float value) {
    std::string shown = Decimals(value);
    return Show(shown, std::stof(shown));
}

// The first value is no change, and neither is one after 0.
std::string StatLine::Show(const std::string& shown, float value) {
    if (previous_ == 0) {
        previous_ = value;
        change_ = 0;
    }
    if (value != previous_) {
        change_ = value - std::exchange(previous_, value);
        changedAt_ = Time::Now();
    }
    if (Time::Now() - changedAt_ >= markStays) change_ = 0;
    if (change_ == 0) return shown + unit_;
    return shown + unit_ + (change_ > 0 ? " <color=green>+" : " <color=red>") + Decimals(change_) + unit_ + "</color>";
}

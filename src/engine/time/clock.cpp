#include "engine/time/clock.h"

#include <ctime>

namespace {
constexpr float smoothing = 0.2f;  // how much of a frame's length goes into the smoothed one

struct FixedWall {
    Time::WallTime start;
    double real;
};
std::optional<FixedWall> fixedWall;
}  // namespace

Time::WallTime Time::Wall() {
    if (!fixedWall) return std::chrono::system_clock::now();
    return fixedWall->start + std::chrono::duration_cast<WallTime::duration>(std::chrono::duration<double>(real_ - fixedWall->real));
}

double Time::Passed() {
    if (!passes_) return real_;
    timespec sinceBoot{};
    clock_gettime(CLOCK_BOOTTIME, &sinceBoot);
    return double(sinceBoot.tv_sec) + double(sinceBoot.tv_nsec) * 1e-9;
}

void Time::Advance(float seconds) {
    ++frame_;
    realDelta_ = seconds;
    delta_ = IsPaused() ? 0 : seconds * scale_;
    real_ += realDelta_;
    now_ += delta_;
    smoothDelta_ = smoothDelta_ == 0 ? delta_ : smoothDelta_ + (delta_ - smoothDelta_) * smoothing;
}

void Time::Reset() {
    now_ = real_ = 0;
    delta_ = realDelta_ = smoothDelta_ = 0;
    scale_ = 1;
    pauses.GiveBackAll();
    frame_ = 0;
    passes_ = false;
    fixedWall.reset();
    heard.reset();
}

void Time::FixWall(WallTime start) { fixedWall = FixedWall{start, real_}; }
void Time::LetPass() { passes_ = true; }

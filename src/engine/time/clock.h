// The game's time. The frame moves it on; a test steps the frames by hand.
#pragma once
#include <chrono>
#include <cstdint>
#include <optional>

#include "engine/base/holds.h"

enum class PausedBy { Menu, Window, Video };

class Time {
public:
    using WallTime = std::chrono::system_clock::time_point;

    static double Now() { return now_; }     // seconds of play, slowed by the scale and stopped by pauses
    static double Real() { return real_; }   // seconds since the start, whatever the scale
    static float Delta() { return delta_; }  // length of this frame in seconds of play
    static float RealDelta() { return realDelta_; }
    static float SmoothDelta() { return smoothDelta_; }  // Delta without its jumps
    static constexpr float FixedDelta = 0.02f;           // a physics step
    static uint32_t Frame() { return frame_; }
    // Seconds by which days pass: they go on while the window is hidden and the computer sleeps, and nobody can turn them.
    // Tests and play scripts keep the time of their frames.
    static double Passed();
    static WallTime Wall();  // date and time of the device
    struct Heard {
        WallTime time;
        double at;  // by Passed
    };
    static inline std::optional<Heard> heard;  // the true time, since somebody asked for it

    static float Scale() { return scale_; }
    static void Scale(float scale) { scale_ = scale; }

    // A pause is no pace: the scale stays as it is, and may change meanwhile. A new scene ends all pauses.
    static inline Holds<PausedBy> pauses;
    static bool IsPaused() { return pauses.Any(); }

    // For the frame and for tests.
    static void Advance(float seconds);
    static void Reset();
    static void FixWall(WallTime start);  // from now on the wall clock follows Real
    static void LetPass();                // somebody plays

private:
    static inline double now_ = 0, real_ = 0;
    static inline float delta_ = 0, realDelta_ = 0, smoothDelta_ = 0, scale_ = 1;
    static inline uint32_t frame_ = 0;
    static inline bool passes_ = false;
};

#include "core/view/auto_frame_rate.h"

#include "engine/app/application.h"

COMPONENT(AutoFrameRate)

namespace {
constexpr int least = 30, most = 60;
}

void AutoFrameRate::Start() {
    timeleft = updateInterval;
    Application::FrameRate(targetFrameRate);
}

void AutoFrameRate::Update() {
    if (Time::Delta() <= 0) return;  // paused: nothing to measure
    timeleft -= Time::Delta();
    accum += 1 / Time::RealDelta();
    ++frames;
    if (timeleft > 0) return;

    // No more come than are asked for, so this is how many there would be of the most.
    float average = accum / float(frames) * float(most) / float(targetFrameRate);
    if (average < float(lowerThreshold))
        targetFrameRate = std::max(least, targetFrameRate - adjustmentAmount);
    else if (average > float(upperThreshold))
        targetFrameRate = std::min(most, targetFrameRate + adjustmentAmount);
    Application::FrameRate(targetFrameRate);
    timeleft = updateInterval;
    accum = 0;
    frames = 0;
}

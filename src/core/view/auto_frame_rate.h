// Asks for fewer frames a second where the device can't keep up, and for more again when it can.
#pragma once
#include "engine/objects/component.h"

class AutoFrameRate : public Component {
public:
    int TargetFrameRate() const { return targetFrameRate; }

protected:
    void Start() override;
    void Update() override;

private:
    int targetFrameRate = 60, upperThreshold = 55, lowerThreshold = 40, adjustmentAmount = 5;
    float updateInterval = 1;  // seconds of one measurement
    float accum = 0, timeleft = 0;
    int frames = 0;

    FIELDS(targetFrameRate, upperThreshold, lowerThreshold, adjustmentAmount, updateInterval)
};

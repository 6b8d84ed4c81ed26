// Keeps pictures of great moments for the papers at the end of a run.
#pragma once
#include "core/singleton.h"

class ScreenShot : public Singleton<ScreenShot, Singletons::screenShot> {
public:
    Routine TakeScreenShot(float delay);
};

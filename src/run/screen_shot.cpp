#include "run/screen_shot.h"

#include "engine/base/log.h"

COMPONENT(ScreenShot)

Routine ScreenShot::TakeScreenShot(float) {
    NOT_BUILT();
    co_return;
}

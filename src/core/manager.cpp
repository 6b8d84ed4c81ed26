#include "core/manager.h"

#include <ctime>

#include "engine/device/device.h"
#include "engine/input/input.h"
#include "engine/widgets/canvas.h"

COMPONENT(Manager)

namespace {
// What a web server's time was ahead of the device's; the next scene's clock begins with it.
Time::WallTime::duration ahead{0};
}  // namespace

Manager::Manager() : taken_(Time::Wall() + ahead), takenAt_(Time::Real()) {}

Time::WallTime Manager::ServerTimeNow() const {
    return taken_ + std::chrono::seconds(int64_t(Time::Real() - takenAt_));
}

void Manager::Enable() { Device::FocusChange.Add(this, &Manager::FocusChange); }
void Manager::Disable() { Device::FocusChange.Remove(this, &Manager::FocusChange); }

// Coming back after minutes or days, the clock is set again.
void Manager::FocusChange(bool focused) {
    if (!focused) return;
    if (Device::Reachable())
        Device::AskTime(this, timeServer, [this](auto online) { TakeTime(online); });
    else
        TakeTime({});
}

void Manager::TakeTime(std::optional<Time::WallTime> online) {
    taken_ = std::chrono::floor<std::chrono::seconds>(online.value_or(Time::Wall()));
    takenAt_ = Time::Real();
    ahead = online ? *online - Time::Wall() : Time::WallTime::duration(0);
    ClockSet();
}

float Manager::CurTimeZone() {
    tzset();
    return float(-timezone) / 3600;
}

Ref<Object> Manager::GetPointerOverUIObject() const {
    return GetPointerOverUIObject(Input::Pointer());
}
Ref<Object> Manager::GetPointerOverUIObject(Vec2 screenPoint) const {
    return Canvas::ObjectAt(Canvas::FromScreen(screenPoint));
}

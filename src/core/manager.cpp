#include "core/manager.h"

#include <ctime>

#include "core/profile/stored_moment.h"
#include "engine/device/device.h"
#include "engine/input/input.h"
#include "engine/widgets/canvas.h"

COMPONENT(Manager)

namespace {
constexpr double aMinute = 60;
}  // namespace

// The next scene's clock begins with what this one has heard.
Manager::Manager() : taken_(Time::heard ? Time::heard->time : Time::Wall()), takenAt_(Time::heard ? Time::heard->at : Time::Passed()) {}

Time::WallTime Manager::ServerTimeNow() const { return taken_ + std::chrono::seconds(int64_t(Time::Passed() - takenAt_)); }

void Manager::Enable() {
    Device::FocusChange.Add(this, &Manager::FocusChange);
    if (!Time::heard) FocusChange(true);  // the program has just begun, and the device's clock may have been turned
}
void Manager::Disable() { Device::FocusChange.Remove(this, &Manager::FocusChange); }

// What a clock showed that hasn't asked yet doesn't count.
void Manager::Update() {
    if (Time::heard && Time::Real() >= noteAt_) Note();
}
void Manager::Note() {
    noteAt_ = Time::Real() + aMinute;
    StoredMoment::FollowClock(ServerTimeNow());
}

// Coming back after minutes or days, the clock is set again.
void Manager::FocusChange(bool focused) {
    if (!focused) return;
    if (Device::Reachable())
        Device::AskTime(this, timeServer, [this](auto online) { TakeTime(online); });
    else
        TakeTime({});
}

void Manager::TakeTime(std::optional<Time::WallTime> online) {
    if (Time::heard) Note();
    taken_ = std::chrono::floor<std::chrono::seconds>(online.value_or(Time::Wall()));
    takenAt_ = Time::Passed();
    Time::heard = {taken_, takenAt_};
    Note();
    ClockSet();
}

float Manager::CurTimeZone() {
    tzset();
    return float(-timezone) / 3600;
}

Ref<Object> Manager::GetPointerOverUIObject() const { return GetPointerOverUIObject(Input::Pointer()); }
Ref<Object> Manager::GetPointerOverUIObject(Vec2 screenPoint) const { return Canvas::ObjectAt(Canvas::FromScreen(screenPoint)); }

// The clock that every cooldown, offer and daily reward is compared with, and what lies under the pointer.
#pragma once
#include <optional>

#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/time/clock.h"

class Manager : public Singleton<Manager, Singletons::manager> {
public:
    Callbacks<> ClockSet;  // the player has come back
    Manager();

    // The device's time, or a web server's when one has answered. It goes on during a pause, second by second, and
    // doesn't follow the device's clock when the player turns that.
    Time::WallTime ServerTimeNow() const;

    // Hours that the device's zone is ahead of universal time, without daylight saving.
    static float CurTimeZone();

    // The topmost widget there, or none. Places are screen pixels.
    Ref<Object> GetPointerOverUIObject() const;
    Ref<Object> GetPointerOverUIObject(Vec2 screenPoint) const;
    bool IsPointerOverUIObject() const { return bool(GetPointerOverUIObject()); }
    bool IsPointerOverUIObject(Vec2 screenPoint) const { return bool(GetPointerOverUIObject(screenPoint)); }

protected:
    void Enable() override;
    void Disable() override;
    void Update() override;

private:
    void FocusChange(bool focused);
    void TakeTime(std::optional<Time::WallTime> online);
    void Note();

    std::string timeServer = "https://example.com";  // any that dates its answers
    Time::WallTime taken_;                           // when the clock was last set ...
    double takenAt_;                                 // ... and what had passed until then
    double noteAt_ = 0;                              // when the stored moments hear of it next

    FIELDS(timeServer)
};

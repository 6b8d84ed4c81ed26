// The clock that every cooldown, offer and daily reward is compared with, and what lies under the pointer.
#pragma once
#include <optional>

#include "core/singleton.h"
#include "engine/time/clock.h"

class Manager : public Singleton<Manager, Singletons::manager> {
public:
    // Starts as the device's time, follows a web server's when one can be reached, and goes on during a pause.
    Time::WallTime ServerTimeNow() const { return _serverTimeNow; }

    // A widget or, where there is none, a collider of the world; empty when there is neither. Places are screen pixels.
    Ref<Object> GetPointerOverUIObject() const;
    Ref<Object> GetPointerOverUIObject(Vec2 screenPoint) const;
    bool IsPointerOverUIObject() const { return bool(GetPointerOverUIObject()); }
    bool IsPointerOverUIObject(Vec2 screenPoint) const { return bool(GetPointerOverUIObject(screenPoint)); }

protected:
    void Create() override;
    void Start() override;

private:
    Routine ServerTimeCheck();
    void FocusChange(bool focused);
    void TakeTime(std::optional<Time::WallTime> online);
    void ReportExit();

    Time::WallTime _serverTimeNow = Time::Wall();
};

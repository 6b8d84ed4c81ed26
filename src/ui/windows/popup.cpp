#include "ui/windows/popup.h"

#include "engine/base/list.h"

COMPONENT(Popup)

namespace {
List<Ref<Popup>> opened;
}

Ref<Popup> Popup::Top() {
    std::erase(opened, nullptr);
    return opened.empty() ? Ref<Popup>() : opened.back();
}

void Popup::Enable() {
    opened.push_back(this);
    StopTime();
}
void Popup::Disable() {
    opened.Remove(this);
    StopTime();
}

void Popup::StopTime() {
    bool stops = std::ranges::any_of(opened, [](auto& popup) { return popup && popup->stopsTime; });
    stops ? Time::pauses.Take(PausedBy::Window) : Time::pauses.GiveBack(PausedBy::Window);
}

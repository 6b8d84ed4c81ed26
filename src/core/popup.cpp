#include "core/popup.h"

#include <ranges>

#include "engine/base/list.h"
#include "engine/objects/object.h"
#include "engine/time/clock.h"
#include "engine/widgets/canvas.h"

COMPONENT(Popup)

namespace {
List<Ref<Popup>> opened;

int HeightOf(const Ref<Popup>& popup) {
    auto canvas = popup->object().GetAbove<Canvas>();
    return canvas ? canvas->order : 0;
}
}  // namespace

Ref<Popup> Popup::Top() {
    std::erase(opened, nullptr);
    return opened.empty() ? Ref<Popup>() : *std::ranges::max_element(std::views::reverse(opened), {}, &HeightOf);
}

void Popup::Enable() {
    opened.push_back(this);
    FollowTime();
}
void Popup::Disable() {
    opened.Remove(this);
    FollowTime();
}

void Popup::StopsTime(bool stops) {
    stopsTime = stops;
    FollowTime();
}

void Popup::FollowTime() {
    bool stops = std::ranges::any_of(opened, [](auto& popup) { return popup && popup->stopsTime; });
    stops ? Time::pauses.Take(PausedBy::Window) : Time::pauses.GiveBack(PausedBy::Window);
}

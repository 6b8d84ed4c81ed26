#include "ui/menu/growth_slot.h"

#include "engine/time/tween.h"

COMPONENT(GrowthSlot)

namespace {
constexpr float glowTime = 2;
}

void GrowthSlot::Show(const Sprite& picture, const std::string& text) {
    icon->sprite = picture;
    icon->object().SwitchOn();
    level->text = text;
}

void GrowthSlot::Clear() {
    icon->object().SwitchOff();
    level->text.clear();
    Rest();
}

void GrowthSlot::Glow(Color color) {
    if (outline->object().IsOn()) return;
    outline->object().SwitchOn();
    outline->Color(color);
    Tweens::Fade(*outline, 1, glowTime).From(0.0f).Loops(Endless, Loop::BackAndForth);
}

void GrowthSlot::Rest() {
    Tweens::Kill(*outline);
    outline->object().SwitchOff();
}

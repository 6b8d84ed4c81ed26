#include "grid/props/rising_text.h"

#include "engine/time/tween.h"

COMPONENT(RisingText)

void RisingText::Show(const std::string& text) {
    if (object().IsOn()) return;
    worldText->text = text;
    object().LocalPosition({0, from});
    object().SwitchOn();
    Tweens::LocalMoveY(object(), to, seconds).Then(this, [this] { object().SwitchOff(); });
}

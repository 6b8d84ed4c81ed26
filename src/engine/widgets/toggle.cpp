#include "engine/widgets/toggle.h"

#include "engine/objects/object.h"

COMPONENT(Toggle)

void Toggle::Enable() { Show(); }

void Toggle::Value(bool on) {
    if (on == value) return;
    SetValue(on);
    change.Raise(*this);
}

void Toggle::SetValue(bool on) {
    value = on;
    Show();
}

void Toggle::Show() {
    if (onGraphic) onGraphic->Switch(value);
    if (offGraphic) offGraphic->Switch(!value);
}

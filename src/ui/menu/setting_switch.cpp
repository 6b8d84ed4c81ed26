#include "ui/menu/setting_switch.h"

#include "engine/device/store.h"
#include "engine/objects/object.h"

COMPONENT(SettingSwitch)

bool SettingSwitch::IsSet() const { return Store::Secure().Bool(key, otherwise); }

void SettingSwitch::Change() {
    Store::Secure().Write(key, !IsSet());
    Show();
}

void SettingSwitch::Show() {
    whileOn->Switch(IsSet());
    whileOff->Switch(!IsSet());
}

// A switch of the options that changes one stored value and nothing else.
#pragma once
#include "engine/objects/component.h"

class SettingSwitch : public Component {
protected:
    void Enable() override { Show(); }

private:
    void Change();
    void Show();
    bool IsSet() const;

    std::string key;
    bool otherwise = false;  // while the player has never touched it
    Ref<Object> whileOn, whileOff;

    FIELDS(key, otherwise, whileOn, whileOff)
    CALLS(SettingSwitch, Change)
};

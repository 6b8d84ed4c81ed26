// Opens a page outside the game. Without an address there is no button.
#pragma once
#include "engine/device/device.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class LinkButton : public Component {
protected:
    void Enable() override {
        if (address.empty()) object().SwitchOff();
    }

private:
    void Open() { Device::Open(address); }

    std::string address;

    FIELDS(address)
    CALLS(LinkButton, Open)
};

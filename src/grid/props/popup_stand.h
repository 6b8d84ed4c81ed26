// A thing that opens a window when the hero pushes against it: `"opens": "ChestWindow.OpenChest"`.
#pragma once
#include "engine/widgets/event.h"
#include "grid/objects/stand.h"

class PopupStand : public Stand {
public:
    void Use(PlayerMove&) override { opens.Raise(*this); }

private:
    Event opens;

    FIELDS(opens)
};

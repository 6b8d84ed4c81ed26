// A door of the shortcut room: for gold it leads to a stage that was reached before.
#pragma once
#include "engine/draw/world_text.h"
#include "grid/objects/trap_door.h"

class ShortCutDoor : public Trap_Door {
public:
    int stage = 2;                         // the stage behind it
    bool isUnLock = false;

    bool IsPassable() const override { return isUnLock; }
    void Use(PlayerMove& hero) override;
    void KeyUnLock();

private:
    FIELDS(stage)
};

// A thing that opens a window of the interface when the hero pushes against it.
#pragma once
#include "grid/objects/usable.h"

NAMED_ENUM(StandWindow, LeaderBoard, DestinyAlter, BalanceAlter, Chest, Arcade)

class PopupStand : public Usable {
public:
    StandWindow window = StandWindow::LeaderBoard;
    void Use(PlayerMove& hero) override;

private:
    FIELDS(window)
};

// A young treant. It stands where it grew, and all others in the room are whole again at each of its songs.
#pragma once
#include "enemies/enemy.h"

class Enemy_ChildTreant : public Enemy {
protected:
    void Enable() override;

private:
    Routine HPRecovery();
};

// Comes after the hero through whatever is in its way, and never in a hurry. In the doorway it leaves him alone, and it is
// gone with the last who lives in the room.
#pragma once
#include "engine/objects/component.h"

class Drifter : public Component {
protected:
    void Update() override;

private:
    float speed = 1;  // cells a second

    FIELDS(speed)
};

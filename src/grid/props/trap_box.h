// A stand on which a treasure box or a mimic may lie; the room decides which.
#pragma once
#include "engine/objects/component.h"
#include "grid/box_type.h"

class Trap_Box : public Component {
public:
    BoxType boxType = BoxType::Box_Bronze;

protected:
    void Start() override;

private:
    FIELDS(boxType)
};

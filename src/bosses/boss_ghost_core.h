// The heart of the ghost king: it stands in the room like an obstacle, and he suffers what it takes.
#pragma once
#include "characters/character.h"

class Boss_Ghost_Core : public Component {
public:
    Ref<Character> Ghost() const { return ghost_; }
    bool isRedEye = false;

private:
    Ref<Character> ghost_;
};

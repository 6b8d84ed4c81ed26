// The heart of the ghost king: it stands in the room like an obstacle, and he suffers what it takes.
#pragma once
#include "characters/character.h"

class Boss_Ghost_Core : public Component {
public:
    Ref<Character> Ghost() const { return ghost_; }
    void SetRedEye(bool on);  // it glows in the dark

    // Blocks the cell. Only with the core itself on it can it be struck there.
    void TakeCell(Shared<Node> cell, Object& onIt);
    void LeaveCell();
    Routine Break();  // plays to its end; the core is then put away

protected:
    void Create() override;
    void Enable() override;

private:
    Ref<Character> ghost_;
    Shared<Node> cell_;
};

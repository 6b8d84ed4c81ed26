// A button in the floor of the arena. The hero jumps onto it, and the wave begins. While he still has something to choose
// it is locked.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/objects/stand.h"
#include "grid/props/rising_text.h"

class StartButton : public Stand {
public:
    void Use(PlayerMove& hero) override;
    void Press(bool down);  // down, it can't be used
    bool IsPressed() const { return isPressed; }

private:
    Routine StepOn(Ref<PlayerMove> hero);

    bool isPressed = true;
    Ref<SpriteRenderer> thisRenderer;
    Ref<RisingText> buttonLock;

    FIELDS(thisRenderer, buttonLock)
};

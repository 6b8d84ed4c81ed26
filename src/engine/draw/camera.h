// What the player sees of the world: `across` cells about its object's place, under the darkness.
#pragma once
#include "engine/draw/graphic.h"

struct View;

class Camera : public Component {
public:
    using OnlySeenOrHeard = void;
    float across = 9;
    ::Color background = Color::Black;
    ::Color ambient = Color::White;  // light where no lamp shines; white is no darkness at all
    Vec2 offset{0, 0};

    static Ref<Camera> Main();             // the first active one
    Vec2 WorldToScreen(Vec2 world) const;  // screen pixels from the lower left
    Vec2 ScreenToWorld(Vec2 screen) const;
    View Sight() const;

protected:
    void Enable() override;
    void Disable() override;

private:
    FIELDS(across, background, ambient, offset)
};

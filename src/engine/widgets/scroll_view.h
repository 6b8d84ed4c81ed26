// A window onto a taller (or wider) content that a finger, the mouse or its wheel moves. It cuts off what sticks out.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/rect.h"

class ScrollView : public Component {
public:
    using OnlySeenOrHeard = void;
    Ref<Object> content;
    bool horizontal = false, vertical = true;

    float Position() const;  // 1 at the top (or left), 0 at the end
    void Position(float position);

protected:
    void Disable() override;
    void Update() override;

private:
    friend class Pointing;
    void Drag(Vec2 distance);
    void LetGo();
    bool Halt();  // tells whether it was still gliding
    void Wheel(float notches);

    Vec2 Range() const;  // how far it can be scrolled, right and down
    Vec2 Scrolled() const;
    void Scroll(Vec2 to);

    Vec2 speed_{0, 0}, dragged_{0, 0};
    bool held_ = false;

    FIELDS(content, horizontal, vertical)
};

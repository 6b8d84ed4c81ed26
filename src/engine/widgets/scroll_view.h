// A window onto a taller (or wider) content that a finger, the mouse or its wheel moves.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/rect.h"

class ScrollView : public Component {
public:
    using OnlySeenOrHeard = void;
    Ref<Object> content;
    bool horizontal = false, vertical = true;

    float Position() const;            // 1 at the top (or left), 0 at the end
    void Position(float position);

protected:
    void Update() override;

private:
    friend class Pointing;
    float speed_ = 0;

    FIELDS(content, horizontal, vertical)
};

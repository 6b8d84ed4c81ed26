// A message that rises over a thing and goes.
#pragma once
#include "engine/draw/world_text.h"

class RisingText : public Component {
public:
    using OnlySeenOrHeard = void;
    void Show(const std::string& text);  // ignored while one is seen

private:
    float from = 0.8f, to = 1, seconds = 1;
    Ref<WorldText> worldText;

    FIELDS(from, to, seconds, worldText)
};

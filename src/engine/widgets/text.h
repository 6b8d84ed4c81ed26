// A text on a canvas, with <color=red>, <#42cafd>, <size=150%>, <sprite=coin> and their closing tags.
// It is drawn at whole multiples of the font's own grid, so that it stays sharp.
#pragma once
#include <string>

#include "engine/base/named_enum.h"
#include "engine/draw/graphic.h"
#include "engine/widgets/rect.h"

NAMED_ENUM(Align, Left, Center, Right)
NAMED_ENUM(VerticalAlign, Top, Middle, Bottom)

class Text : public Graphic {
public:
    using OnlySeenOrHeard = void;
    std::string text;
    float size = 8;               // height of a line in canvas units
    Align align = Align::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wrap = true;
    bool fit = false;             // made smaller until it fits its box
    bool outline = false;
    bool shadow = false;

    Vec2 LaidOutSize() const;     // of the whole text inside the present width
    int LineCount() const;

private:
    FIELDS(text, size, align, verticalAlign, wrap, fit, outline, shadow)
};

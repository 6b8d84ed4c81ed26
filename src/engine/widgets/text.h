// A text on a canvas, with <color=red>, <#42cafd>, <size=150%>, <size=8>, <sprite=coin> and their closing tags.
// It is drawn at whole multiples of the font's own grid, so that it stays sharp.
#pragma once
#include <string>

#include "engine/base/named_enum.h"
#include "engine/draw/graphic.h"
#include "engine/draw/sprite.h"
#include "engine/widgets/rect.h"
#include "engine/widgets/text_layout.h"

NAMED_ENUM(Align, Left, Center, Right)
NAMED_ENUM(VerticalAlign, Top, Middle, Bottom)

class Text : public Graphic {
public:
    using OnlySeenOrHeard = void;
    static constexpr float NoLimit = 1e6f;
    std::string text;
    float size = 8;          // height of a line in canvas units
    float atMost = NoLimit;  // lower than that while a neighbour has to be
    Align align = Align::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wrap = true;  // at the width of the box, if it has one
    bool fit = false;  // made smaller until it fits its box
    bool outline = false;
    bool shadow = false;
    bool plain = false;           // without tags: for what a player has typed
    bool blocks = false;          // a number in figures as coarse as the pictures; without tags
    std::vector<Sprite> sprites;  // what <sprite=0>, <sprite=1> ... show

    Vec2 LaidOutSize() const;  // of the whole text inside the present width
    Vec2 SizeWithin(float width) const;
    Vec2 WantedSize(float width) const;  // the same as if it needn't fit its box
    int LineCount() const;
    float FittedSize() const;  // the height that its lines take once it fits

private:
    friend class WidgetPainter;
    // The last layout, kept as long as nothing that it depends on changes.
    struct Laid {
        std::string text;
        std::vector<Sprite> sprites;
        Vec2 room{0, 0};  // in screen pixels; without a height the text isn't made to fit
        float unit = 0, size = 0;
        bool plain = false;
        float fitted = 0;
        TextLayout layout;
    };
    const TextLayout& Layout(float width) const;
    TextLayout LaidOut(float lineHeight, float width) const;
    mutable Laid laid_;

    FIELDS(text, size, align, verticalAlign, wrap, fit, outline, shadow, plain, blocks, sprites)
};

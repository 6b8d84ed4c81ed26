#include "engine/widgets/text.h"

#include "engine/widgets/canvas.h"

COMPONENT(Text)

Vec2 Text::SizeWithin(float width) const {
    const TextLayout& layout = Layout(width);
    return Vec2(layout.width, layout.height) / Canvas::UnitSize();
}

Vec2 Text::LaidOutSize() const { return SizeWithin(Rect::Of(object()).FullSize().x); }
int Text::LineCount() const { return int(Layout(Rect::Of(object()).FullSize().x).lines.size()); }

const TextLayout& Text::Layout(float width) const {
    Measure now{text, size, wrap ? width : NoLimit, fit ? Rect::Of(object()).FullSize().y : 0, Canvas::UnitSize(), plain};
    if (now == measure_) return layout_;
    measure_ = now;
    layout_ = LayOut(size);
    // Only whole multiples of the font's grid differ, so few sizes need trying.
    for (int scale = FontScale(size * now.unit); fit && scale > 1 && !Fits(); --scale)
        layout_ = LayOut(float(scale - 1) * Font::Grid / now.unit);
    return layout_;
}

TextLayout Text::LayOut(float lineHeight) const {
    auto symbols = plain ? ReadPlain(text, lineHeight) : ReadMarkup(text, lineHeight, sprites);
    return LayOutText(symbols, int(measure_.width * measure_.unit), measure_.unit);
}

bool Text::Fits() const {
    Vec2 room = Vec2(measure_.width, measure_.height) * measure_.unit;
    return float(layout_.width) <= room.x && float(layout_.height) <= room.y;
}

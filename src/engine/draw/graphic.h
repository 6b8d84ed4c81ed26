// Whatever shows a colour: sprites, texts, images.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class Graphic : public Component {
public:
    ::Color Color() const { return color; }
    void Color(::Color value) { color = value; }
    float Alpha() const { return color.a; }
    void Alpha(float value) { color.a = value; }

protected:
    ::Color color = Color::White;  // multiplies the picture

private:
    FIELDS(color)
};

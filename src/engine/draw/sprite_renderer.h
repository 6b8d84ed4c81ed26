// Shows a picture at its object's place in the world. The picture's lower middle stands on the lower middle of the
// object's cell, unless `pivot` says otherwise.
#pragma once
#include "engine/base/named_enum.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_graphic.h"

// Where in the picture the object's place lies.
NAMED_ENUM(Pivot, Feet, Center)
// Plain; flat in `tint` (hit flashes); tinted towards `tint`; grey.
NAMED_ENUM(Look, Plain, Flat, Tint, Grey)

class SpriteRenderer : public WorldGraphic {
public:
    using OnlySeenOrHeard = void;
    SpriteRenderer() : WorldGraphic(SortingLayer::Character) {}

    Sprite sprite;
    bool flipX = false, flipY = false;
    Pivot pivot = Pivot::Feet;
    Look look = Look::Plain;
    ::Color tint = Color::White;
    float burn = 0;           // 0 whole, 1 burnt away
    Vec2 tiled{0, 0};         // cells to fill by repeating the picture; 0 draws it once
    bool seenInDark = false;  // drawn over the darkness, as glowing eyes are

    // What an animator adds; only drawing reads it.
    struct Pose {
        Vec2 move{0, 0}, stretch{1, 1};
        float turn = 0;
        ::Color color = Color::White;
        float flash = 0;  // towards white
        float hole = 1;   // multiplies an image's hole
        Sprite sprite;    // in place of the own one
    } pose;

    const Sprite& Shown() const { return pose.sprite ? pose.sprite : sprite; }

    void Paint(const View& view) const override;
    bool SeenInDark() const override { return seenInDark; }

private:
    FIELDS(sprite, flipX, flipY, pivot, look, tint, burn, tiled, seenInDark)
};

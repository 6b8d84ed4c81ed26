#include "engine/draw/sprite_mask.h"

#include "engine/draw/painter.h"
#include "engine/draw/pictures/picture_book.h"
#include "engine/draw/world_painter.h"

COMPONENT(SpriteMask)

void SpriteMask::Enable() { WorldPainter::Add(*this); }
void SpriteMask::Disable() { WorldPainter::Remove(*this); }

void SpriteMask::Open(const View& view) const {
    Vec2 size = sprite.Size() / ArtPixelsACell * object().WorldScale() * view.cell;
    Painter::Mask(sprite, {view.ToScreen(object().Position()) - size / 2.0f, size}, outside);
}

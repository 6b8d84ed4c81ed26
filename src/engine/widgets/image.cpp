#include "engine/widgets/image.h"

COMPONENT(Image)

void Image::NativeSize() {
    if (!sprite) return;
    Rect& rect = Rect::Of(object());
    rect.size = sprite.Size();
    rect.stretch = {0, 0};
    rect.LayoutNow();
}

#include "core/view/sprite_layer_sort.h"

COMPONENT(SpriteLayerSort)

void SpriteLayerSort::Enable() { Sort(); }
void SpriteLayerSort::Update() {
    if (isUpdate) Sort();
}

void SpriteLayerSort::Sort() {
    constexpr int nearest = 1000, rowOrder = 10;
    object().GetBelow<SpriteRenderer>()->order = nearest + offset - rowOrder * int(object().Position().y);
}

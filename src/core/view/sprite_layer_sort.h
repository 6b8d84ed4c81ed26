// Draws its object among the things of the same row: lower rows cover higher ones.
#pragma once
#include "engine/draw/sprite_renderer.h"

class SpriteLayerSort : public Component {
protected:
    void Enable() override;
    void Update() override;

private:
    void Sort();

    int offset = 0;
    bool isUpdate = false;  // for what moves

    FIELDS(offset, isUpdate)
};

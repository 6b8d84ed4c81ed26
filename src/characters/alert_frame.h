// Goes with the hero and shows while his cell is marked: he himself covers the mark that matters most to him.
#pragma once
#include "engine/draw/sprite_renderer.h"

class AlertFrame : public SpriteRenderer {
public:
    void Paint(const View& view) const override;
    bool IsShown() const;
};

// Shoots arrows in one direction.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/traps/trap_fire.h"

class Trap_Arrow : public Trap_Fire {
protected:
    void Create() override;
    Routine Volley() override;
    void Warn(bool isHot) override;

private:
    Direction _direction = Direction::Down;
    Ref<SpriteRenderer> thisRenderer;

    FIELDS(_direction, thisRenderer)
};

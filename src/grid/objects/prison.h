// Somebody is locked up in a boss's hall. The prison fills four cells, the hero opens it when nobody guards it any more,
// and the doors of the hall stay shut until whoever sat in it is free for good.
#pragma once
#include "engine/animation/animator.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/objects/usable.h"
#include "grid/tile_type.h"

class Prison : public Usable {
public:
    void Use(PlayerMove& hero) override;

protected:
    void Enable() override;
    void Disable() override;
    virtual void PlaySound() const = 0;
    virtual Routine Free() = 0;  // ends when the hall is empty

    Ref<SpriteRenderer> prisoner;

private:
    void Fill(TileTrigger content);  // all four cells
    Routine Open();

    bool isOpen_ = false;
    Ref<Animator> animator;
    Ref<Object> exclamationMark;

    FIELDS(prisoner, animator, exclamationMark)
};

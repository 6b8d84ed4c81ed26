// The hero's shadow, which a relic leaves behind on a cell: whenever he strikes, it strikes whoever stands beside it.
#pragma once
#include "characters/direction.h"
#include "engine/animation/animator.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/node.h"

class SecondShadow : public Component {
public:
    void ShadowAttack(const Shared<Node>& target, Direction direction);  // his target, if it can reach that

protected:
    void Enable() override;

private:
    void Hit();

    Shared<Node> cell_, attackNode_;
    Ref<Animator> shadowAnimator;
    Ref<SpriteRenderer> shadowRenderer;

    FIELDS(shadowAnimator, shadowRenderer)
    CALLS(SecondShadow, Hit)
};

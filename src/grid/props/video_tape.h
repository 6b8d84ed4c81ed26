// A tape that the hero pushes over the floor: it hurts the arcade's last boss, and breaks where it can't go on.
#pragma once
#include "engine/animation/animator.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/node.h"
#include "grid/objects/usable.h"
#include "grid/tile_type.h"

class Boss_Arc;

class VideoTape : public Usable {
public:
    Shared<Node> ThisNode() const { return _thisNode; }

    void Use(PlayerMove&) override { PushVideoTape(); }
    void PushVideoTape();  // away from the hero
    void ForceMove(Shared<Node> to, bool respawn);
    void Break();  // its cell is free at once

protected:
    void Enable() override;
    void Disable() override;

private:
    void TakeCell(const Shared<Node>& cell);
    void LeaveCell();
    Routine BreakUp();
    void Arrive(bool respawn);

    Shared<Node> _thisNode;
    TileTrigger _thisNodeTrigger = TileTrigger::Empty;
    float _moveSpeed = 2;  // cells a second
    Ref<Animator> animator;
    Ref<SpriteRenderer> thisRenderer;

    FIELDS(animator, thisRenderer)
};

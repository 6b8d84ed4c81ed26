// A gate of the dungeon. The blue and the purple one are barred until the player has met what lies behind them.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/gate_type.h"
#include "grid/objects/big_gate.h"

class Gate : public BigGate {
public:
    GateType gateType = GateType::Normal;

    void Use(PlayerMove& hero) override;

protected:
    void Start() override;
    bool MayOpen() override;

private:
    Routine GateLockOpen();
    bool IsKnown() const;
    void Glow();

    Ref<SpriteRenderer> doorColorRenderer, doorLightRenderer;
    Ref<Animator> lockAnimator;    // the bar
    Ref<SpriteRenderer> lockHead;  // of the boss whose fall opens it

    FIELDS(gateType, doorColorRenderer, doorLightRenderer, lockAnimator, lockHead)
};

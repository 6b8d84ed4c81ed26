// The number of a hit: it jumps up and swells, shrinks, and fades as it falls back. Its colour says who was hurt.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/draw/world_text.h"

class DamageText : public Component {
public:
    void SetTarget(int target);  // as DamageTarget, before it is switched on

protected:
    void Enable() override;
    void Disable() override;

private:
    Routine TextAnimation();
    Routine ActiveParticle();

    bool autoDestroy = true;  // goes back to its pool by itself
    DamageTarget target_ = DamageTarget::enemy;
    Ref<WorldText> Text;

    FIELDS(autoDestroy, Text)
    CALLS(DamageText, SetTarget)
};

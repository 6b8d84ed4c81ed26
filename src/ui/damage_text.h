// The number of a hit: it jumps up, hangs for a moment and fades. Its colour says who was hurt.
#pragma once
#include "core/pool_kinds.h"
#include "engine/draw/world_text.h"

class DamageText : public Component {
public:
    void SetTarget(int target);            // as DamageTarget, before it is switched on

protected:
    void Enable() override;

private:
    Routine Rise();
    Ref<WorldText> Text;

    FIELDS(Text)
    CALLS(DamageText, SetTarget)
};

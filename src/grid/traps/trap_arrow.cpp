#include "grid/traps/trap_arrow.h"

#include "core/snake_case.h"

COMPONENT(Trap_Arrow)

void Trap_Arrow::Create() {
    Trap_Fire::Create();
    Warn(false);
}

void Trap_Arrow::Warn(bool isHot) {
    thisRenderer->sprite = Sprite("arrow_trap_" + SnakeCase(NameOf(_direction)) + (isHot ? "_hot" : ""));
    thisRenderer->seenInDark = isHot;
}

Routine Trap_Arrow::Volley() {
    Shoot(_direction);
    co_return;
}

#include "grid/traps/trap_arrow.h"

#include "core/snake_case.h"

COMPONENT(Trap_Arrow)

void Trap_Arrow::Create() {
    Trap_Fire::Create();
    thisRenderer->sprite = Sprite("arrow_trap_" + SnakeCase(NameOf(_direction)));
}

Routine Trap_Arrow::Volley() {
    Shoot(_direction);
    co_return;
}

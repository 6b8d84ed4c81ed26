#include "grid/traps/trap_abyss_cube.h"

COMPONENT(Trap_AbyssCube)

Routine Trap_AbyssCube::Volley() {
    constexpr float warning = 1;
    _animator->Bool("Attack", true);
    co_await Seconds(warning);
    for (Direction side : straightWays) Shoot(side);
}

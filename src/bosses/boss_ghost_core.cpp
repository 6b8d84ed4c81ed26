#include "bosses/boss_ghost_core.h"

COMPONENT(Boss_Ghost_Core)

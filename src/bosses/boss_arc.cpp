#include "bosses/boss_arc.h"

COMPONENT(Boss_Arc)

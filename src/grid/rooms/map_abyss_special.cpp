#include "grid/rooms/map_abyss_special.h"

COMPONENT(MapAbyssSpecial)

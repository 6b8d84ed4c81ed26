#include "grid/objects/trap_door.h"

COMPONENT(Trap_Door)

void Trap_Door::SetBlueEye(bool isShown) {
    if (light) light->Switch(isShown);
}

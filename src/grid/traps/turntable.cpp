#include "grid/traps/turntable.h"

#include "engine/time/clock.h"
#include "run/game_manager.h"

COMPONENT(Turntable)

void Turntable::Update() {
    if (Singletons::gameManager->FloorStart) object().LocalRotation(object().LocalRotation() + 360 * Time::Delta() / turnTime);
}

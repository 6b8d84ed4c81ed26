#include "grid/traps/drifter.h"

#include <glm/geometric.hpp>

#include "characters/player.h"
#include "engine/time/clock.h"
#include "grid/grid_manager.h"
#include "run/game_manager.h"

COMPONENT(Drifter)

void Drifter::Update() {
    const Map& room = *Singletons::gridManager->curMap;
    if (!Singletons::gameManager->FloorStart || room.PlayerInSafeArea()) return;
    if (room.IsClear()) return object().SwitchOff();
    Vec2 way = Singletons::gameManager->CurPlayer()->object().Position() - object().Position();
    float length = glm::length(way), step = speed * Time::Delta();
    if (length > step) object().Position(object().Position() + way * (step / length));
}

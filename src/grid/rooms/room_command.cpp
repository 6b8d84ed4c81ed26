// For play scripts: `room crypt/bridge` puts the hero into that room; `enter bosses/gorgon` leads him in through the
// curtain, so that a boss shows himself.
#include "engine/app/play.h"
#include "grid/grid_manager.h"
#include "run/transition_manager.h"

namespace {
void PutInto(const std::string& name) {
    GridManager& grid = *Singletons::gridManager;
    Map& room = Make(Template<Map>("rooms/" + name), &grid.object());
    room.mapIndex = GridManager::FixedRooms;  // an ordinary one, not the lobby
    grid.Initialize(&room);
}

const bool room = Play::Add("room", PutInto), enter = Play::Add("enter", [](const std::string& name) {
    Singletons::transitionManager->FloorTransitionOut("");
    Play::Wait(0.6f);
    PutInto(name);
    Singletons::transitionManager->FloorTransitionIn("");
});
}  // namespace

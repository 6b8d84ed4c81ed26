// For play scripts: `room crypt/bridge` puts the hero into that room.
#include "engine/app/play.h"
#include "grid/grid_manager.h"

namespace {
const bool known = Play::Add("room", [](const std::string& name) {
    GridManager& grid = *Singletons::gridManager;
    Map& room = Make(Template<Map>("rooms/" + name), &grid.object());
    room.mapIndex = GridManager::FixedRooms;  // an ordinary one, not the lobby
    grid.Initialize(&room);
});
}  // namespace

// For play scripts: `room crypt/bridge` puts the hero into that room.
#include "engine/app/play.h"
#include "grid/grid_manager.h"

namespace {
const bool known = Play::Add("room", [](const std::string& name) {
    GridManager& grid = *Singletons::gridManager;
    grid.Initialize(&Make(Template<Map>("rooms/" + name), &grid.object()));
});
}  // namespace

// The command `arcade 0` of play scripts: begins that game of the arcade, as if a coin had been put in.
#include "engine/app/play.h"
#include "modes/arcade_manager.h"

namespace {
const bool known = Play::Add("arcade", [](const std::string& mode) { Singletons::arcadeManager->SelectMode(ArcadeMode(std::stoi(mode))); });
}

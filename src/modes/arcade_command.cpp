// For play scripts: begins a game of the arcade, as if a coin had been put in.
#include "engine/app/play.h"
#include "modes/arcade_manager.h"

namespace {
const bool known = Play::Add("arcade MODE", "begins that game of the arcade", [](PlayWords& words) {
    ArcadeMode mode = words.Next<ArcadeMode>("a mode");
    Singletons::arcadeManager->SelectMode(mode);
});
}  // namespace

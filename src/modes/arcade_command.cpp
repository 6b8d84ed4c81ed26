// For play scripts: `arcade EnemyWave` puts a coin in and begins that game.
#include "engine/app/play.h"
#include "modes/arcade_manager.h"

namespace {
const bool known = Play::Add("arcade GAME", "begins a game of the arcade: EnemyWave, RageModePalace, ...",
                             [](PlayWords& words) { Singletons::arcadeManager->SelectMode(words.Next<ArcadeMode>("the game")); });
}  // namespace

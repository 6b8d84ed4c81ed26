// For play scripts: `talk Knight` begins a talk with him, wherever the hero is.
#include "engine/app/play.h"
#include "modes/dialog_manager.h"

namespace {
const bool known = Play::Add("talk NAME", "begins a talk: BlackSmith, say",
                             [](PlayWords& words) { Singletons::dialogManager->Play(words.Next<NPCType>("a character")); });
}  // namespace

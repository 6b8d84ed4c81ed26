// For play scripts: the player has been through all lessons.
#include "engine/app/play.h"
#include "modes/tutorials/tutorials.h"

namespace {
const bool known =
    Play::Add("taught", "all lessons are over; comes before the scene", [](PlayWords&) { Tutorials::MarkAllPassed(); }, Play::Profile);
}  // namespace

// For play scripts: with `relic Nova Fire` the hero takes these.
#include "engine/app/play.h"
#include "relics/buff_debuff_manager.h"

namespace {
const bool known = Play::Add("relic NAME...", "the hero takes these", [](PlayWords& words) {
    do {
        AlterType relic = words.Next<AlterType>("a relic");
        Singletons::buffDebuffManager->AlterOn(relic);
    } while (!words.AtEnd());
});
}  // namespace

// For play scripts: with `relic Nova Fire` the hero takes these.
#include "engine/app/play.h"
#include "grid/grid_manager.h"
#include "grid/objects/trap_alter.h"
#include "relics/buff_debuff_manager.h"

namespace {
const bool known = Play::Add("relic NAME...", "the hero takes these", [](PlayWords& words) {
    do {
        AlterType relic = words.Next<AlterType>("a relic");
        Singletons::buffDebuffManager->AlterOn(relic);
    } while (!words.AtEnd());
});
const bool mighty = Play::Add("mighty", "nobody withstands the hero any more", [](PlayWords&) {
    auto& relics = *Singletons::buffDebuffManager;
    for (AlterType relic : {AlterType::Halo, AlterType::Charm, AlterType::Stardust}) relics.AlterOn(relic);
    relics.PlusAttackDamage += 3000;
});
const bool altars = Play::Add("altars", "those of the room offer something else", [](PlayWords&) {
    for (auto& altar : Singletons::gridManager->curMap->object().AllBelow<Trap_Alter>()) altar->AlterChange();
});
}  // namespace

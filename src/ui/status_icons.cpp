#include "ui/status_icons.h"

#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "grid/grid_manager.h"
#include "loot/priest_manager.h"
#include "loot/treasure_manager.h"
#include "modes/abyss_manager.h"
#include "ui/ui_manager.h"

COMPONENT(StatusIcons)

namespace {
constexpr int hardcoreLevel = 100;  // of the abyss

// A line for each value that is worth one.
template <class T>
std::string Line(const char* id, T value) {
    return value > 0 ? "\n" + Format(Told(id), value) : "";
}
void Open(const char* icon, const char* name, const std::string& text) {
    Singletons::uiManager->OpenInfoPopup(Sprite(icon), Told(name), text);
}
}  // namespace

void StatusIcons::Update() {
    auto& priest = *Singletons::priestManager;
    chestBuffIcon->Switch(Singletons::treasureManager->BuffLeft() > 0);
    blessIcon->Switch(priest.IsBlessed());
    bool isAbyss = Singletons::gridManager->IsAbyss();
    abyssCurseIcon->Switch(isAbyss && !priest.Purify);
    for (auto& sign : {hardcoreIcon, hardcoreScreenEffect})
        sign->Switch(isAbyss && Singletons::abyssManager->AbyssLevel() >= hardcoreLevel);
}

void StatusIcons::BuffIconInfoOpen() {
    auto& chest = *Singletons::treasureManager;
    Open("status_chest", "ChestBuff_Title",
         Told("ChestBuff_Info") + Line("BuffHPInfo", chest.PlusHP) + Line("BuffShieldInfo", chest.PlusShield) +
             Line("BuffShieldRateInfo", chest.PlusShieldRate) + Line("ChestBuff_Duration", int(chest.BuffLeft() / 60)));
}

void StatusIcons::BlessIconInfoOpen() {
    auto& priest = *Singletons::priestManager;
    std::string lines = Line("BuffAttackDamageInfo", priest.Blessing(BlessType::Attack)) +
                        Line("BuffHPInfo", priest.Blessing(BlessType::HP)) + Line("BuffShieldInfo", priest.Blessing(BlessType::Shield));
    Open("status_bless", "Bless", lines.substr(1));
}

void StatusIcons::AbyssCurseIconInfoOpen() { Open("status_curse", "AbyssCurse", Told("AbyssCurse_Info")); }
void StatusIcons::HardcoreIconInfoOpen() {
    Singletons::uiManager->OpenInfoPopup(Sprite("status_hardcore"),
                                         Format(Told("AbyssLevel_Title"), Singletons::abyssManager->AbyssLevel()),
                                         Told("Dialog_HardcoreMystic_Again"));
}
void StatusIcons::CloseInfo() { Singletons::uiManager->CloseInfoPopup(); }

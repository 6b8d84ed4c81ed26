#include "grid/objects/trap_alter_fix.h"

#include "core/texts/string_manager.h"
#include "grid/grid_manager.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "ui/icons.h"

COMPONENT(Trap_Alter_Fix)

void Trap_Alter_Fix::AlterSetting() {
    Draw();
    ShowRelic();
}

void Trap_Alter_Fix::ShowRelic() {
    iconRenderer->sprite = selectedAlterType == AlterType::Total ? Sprite() : GetAlterSprite(selectedAlterType);
}

List<AlterType> Trap_Alter_Fix::Candidates() const {
    auto& arcade = *Singletons::arcadeManager;
    if (arcade.IsArcadeMode && arcade.IsRandomAlterMode) return {AlterType::RainbowQuestionmark};
    if (fixedAlterType != AlterType::Total) return {fixedAlterType};
    List<AlterType> fitting = Trap_Alter::Candidates();
    for (auto& altar : Singletons::gridManager->curMap->AlterList)  // no two altars offer the same
        if (altar != this) fitting.Remove(altar->selectedAlterType);
    return fitting;
}

void Trap_Alter_Fix::UseAlter() {
    auto& arcade = *Singletons::arcadeManager;
    bool isShop = arcade.IsArcadeMode && arcade.IsWaveMode;
    if (isShop && arcade.WaveShardCount < arcade.alterShardCost) return lockText->Show(Told("ArcadeWaveLock"));
    if (IsOff || selectedAlterType == AlterType::Total) return;
    fixedAlterType = AlterType::Total;
    AlterIconBlind();
    Take(!isShop);
    if (!isShop) return;
    arcade.WaveShardCount -= arcade.alterShardCost;
    for (auto& altar : List<Ref<Trap_Alter>>(Singletons::gridManager->curMap->AlterList)) altar->AlterChange();
}

// What is still seen and may still be had stays.
void Trap_Alter_Fix::ComeBack() {
    if (!iconRenderer->object().IsOn() || !Singletons::buffDebuffManager->AlterCheck(selectedAlterType)) AlterSetting();
}

void Trap_Alter_Fix::RerollByShaman() {
    RerollCount = 1;
    AlterChange();
}

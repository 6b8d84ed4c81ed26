#include "grid/props/chest.h"

#include "loot/treasure_manager.h"

COMPONENT(Chest)

void Chest::Create() { Singletons::treasureManager->Change.Add(this, &Chest::ChestSetting); }
void Chest::Enable() { ChestSetting(); }

void Chest::ChestSetting() {
    constexpr int models[] = {0, 0, 1, 1, 2, 2, 3, 4};  // by level; the last stays
    int level = std::clamp(Singletons::treasureManager->ChestLevel, 0, int(std::size(models)) - 1);
    thisAnimator = chestObject[models[level]];
    for (auto& model : chestObject) model->object().Switch(model == thisAnimator);
}

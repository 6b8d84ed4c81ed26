// Shows the player which relic has just done something.
#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "relics/buff_debuff_manager.h"
#include "ui/icons.h"
#include "ui/relic_bar.h"
#include "ui/ui_manager.h"

// At the end of the frame, when the icons of newly taken relics stand in their row.
Routine BuffDebuffManager::ShowLater(std::function<void(RelicBar&)> effect, float delay) {
    co_await EndOfFrame;
    if (delay > 0) co_await Seconds(delay);
    if (auto bar = Singletons::uiManager->relicBar) effect(*bar);
}

void BuffDebuffManager::AlterEffectCenter(AlterType relic, float x, float delay) {
    Run(&BuffDebuffManager::ShowLater, [=](RelicBar& bar) { bar.ShowCenter(GetAlterSprite(relic), x); }, delay);
}
void BuffDebuffManager::AlterEffectIcon(AlterType relic, float delay) {
    Run(&BuffDebuffManager::ShowLater, [=](RelicBar& bar) { bar.Pulse(relic); }, delay);
}
void BuffDebuffManager::ShowDealt(AlterType relic) {
    Run(&BuffDebuffManager::ShowLater, [=](RelicBar& bar) { bar.Pulse(relic, GetAlterSprite(AlterType::RainbowQuestionmark)); }, 0);
}
void BuffDebuffManager::SynergyEffectCenter(SynergyType synergy, float x, float delay) {
    Run(&BuffDebuffManager::ShowLater, [=](RelicBar& bar) { bar.ShowCenter(GetSynergySprite(synergy), x); }, delay);
}
void BuffDebuffManager::SynergyEffectIcon(SynergyType synergy, float delay) {
    Run(&BuffDebuffManager::ShowLater, [=](RelicBar& bar) { bar.Pulse(synergy); }, delay);
}

void BuffDebuffManager::Show(AlterType relic) {
    AlterEffectCenter(relic);
    AlterEffectIcon(relic);
}
void BuffDebuffManager::Show(SynergyType synergy) {
    SynergyEffectCenter(synergy);
    SynergyEffectIcon(synergy);
}
Object& BuffDebuffManager::ShowAtHero(Particles effect) { return ShowAt(effect, curPlayer->object().Position()); }

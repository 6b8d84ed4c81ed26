// The run into the abyss is kept at each of its fires, and taken up again beside one.
#include "characters/player.h"
#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/abyss_run.h"
#include "grid/grid_manager.h"
#include "grid/rooms/map_abyss_start.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

void GridManager::AbyssMiddleSave() {
    AbyssRun run{.stage = selectedStage, .date = DateText(Singletons::manager->ServerTimeNow())};
    for (int stage = FirstAbyssStage; stage != selectedStage; stage = StageDatas[stage].next)
        run.floor += std::max(GetStageCount(stage) - 1, 0);
    for (auto& held : Singletons::buffDebuffManager->relics)
        run.relics.push_back(held.rainbow ? AlterType::RainbowQuestionmark : held.kind);
    for (auto& held : Singletons::buffDebuffManager->synergies) {
        run.synergies.push_back(held.kind);
        if (held.byCard) run.byCard.push_back(held.kind);
    }
    run.Keep();
}

void GridManager::AbyssMiddleSaveClear() {
    AbyssRun::Forget();
    if (auto start = curMap->object().Get<MapAbyssStart>()) start->priestMarkObject->SwitchOff();
}

void GridManager::AbyssMiddleSaveLoad() {
    constexpr const char* loadsKey = "AbyssMiddleSaveLoadCount";
    auto& relics = *Singletons::buffDebuffManager;
    relics.ClearBuffDebuff();
    Singletons::gameManager->CurPlayer()->RefillBlessed();
    if (curMap->mapIndex != Checkpoint || !AbyssRun::IsKept()) return;

    AbyssRun run = AbyssRun::Kept();
    SelectStage(run.stage);
    // What gives once has given.
    List<HeldRelic> held;
    for (AlterType relic : run.relics)
        if (relic != AlterType::DeliveryServices) held.push_back({.kind = relic, .rainbow = relic == AlterType::RainbowQuestionmark});
    List<HeldSynergy> formed;
    for (SynergyType synergy : run.synergies)
        if (synergy != SynergyType::Buffet) formed.push_back({synergy, std::ranges::count(run.byCard, synergy) > 0});
    relics.HoldAgain(held, formed, BuffDebuffManager::Idle::Unknown);

    curMap->object().Get<MapStage>()->DrawWayOn();  // it was drawn with the rooms of the whole stage still to come
    Store::Secure().Write(loadsKey, Store::Secure().Int(loadsKey) + 1);
}

// The run into the abyss that can be gone on with: its relics and its stage, kept at each camp fire.
#include <sstream>

#include "characters/player.h"
#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/device/store.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/grid_manager.h"
#include "grid/rooms/map_abyss_start.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

namespace {
constexpr const char *relicsKey = "AbyssMiddleSaveAlter", *synergiesKey = "AbyssMiddleSaveSynergy",
                     *stageKey = "AbyssMiddleSaveSelectedStage", *dateKey = "AbyssMiddleSaveDate",
                     *floorKey = "AbyssMiddleSaveFloor", *loadsKey = "AbyssMiddleSaveLoadCount";

void Keep(const char* key, const std::vector<std::string>& names) {
    std::string text;
    for (auto& name : names) text += (text.empty() ? "" : ";") + name;
    text.empty() ? Store::Secure().Delete(key) : Store::Secure().Write(key, text);
}

// Names that mean nothing any more are passed over.
template <class E>
std::vector<E> Kept(const char* key) {
    std::vector<E> values;
    std::istringstream names(Store::Secure().Text(key));
    for (std::string name; std::getline(names, name, ';');)
        if (auto value = Parse<E>(name)) values.push_back(*value);
    return values;
}
}  // namespace

void GridManager::AbyssMiddleSave() {
    auto& relics = *Singletons::buffDebuffManager;
    std::vector<std::string> alters, synergies;
    for (auto& held : relics.relics)
        alters.push_back(NameOf(held.rainbow ? AlterType::RainbowQuestionmark : held.kind));
    for (auto& held : relics.synergies) synergies.push_back(NameOf(held.kind));
    Keep(relicsKey, alters);
    Keep(synergiesKey, synergies);

    int floor = 0;
    for (int stage = FirstAbyssStage; stage < selectedStage; ++stage) floor += std::max(GetStageCount(stage) - 1, 0);
    Store::Secure().Write(stageKey, selectedStage);
    Store::Secure().Write(dateKey, DateText(Singletons::manager->ServerTimeNow()));
    Store::Secure().Write(floorKey, floor);
}

void GridManager::AbyssMiddleSaveClear() {
    for (const char* key : {relicsKey, synergiesKey, stageKey, dateKey, floorKey}) Store::Secure().Delete(key);
    if (auto start = curMap->object().Get<MapAbyssStart>()) start->priestMarkObject->SwitchOff();
}

void GridManager::AbyssMiddleSaveLoad() {
    auto& relics = *Singletons::buffDebuffManager;
    relics.ClearBuffDebuff();
    Singletons::gameManager->CurPlayer()->Refill();
    if (curMap->mapIndex != Checkpoint || !Store::Secure().Has(stageKey)) return;

    SelectStage(Store::Secure().Int(stageKey));
    for (AlterType relic : Kept<AlterType>(relicsKey))
        if (relic != AlterType::DeliveryServices) relics.AlterOn(relic);
    for (SynergyType synergy : Kept<SynergyType>(synergiesKey))
        if (synergy != SynergyType::Buffet) relics.SynergyOn(synergy);

    curMap->object().Get<MapStage>()->DrawWayOn();  // it was drawn for the stage that the lobby had chosen
    Store::Secure().Write(loadsKey, Store::Secure().Int(loadsKey) + 1);
}

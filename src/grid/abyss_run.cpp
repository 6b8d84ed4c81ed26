#include "grid/abyss_run.h"

#include <sstream>

#include "engine/device/store.h"
#include "modes/abyss_manager.h"

namespace {
constexpr const char *relicsKey = "AbyssMiddleSaveAlter", *synergiesKey = "AbyssMiddleSaveSynergy", *byCardKey = "AbyssMiddleSaveByCard",
                     *stageKey = "AbyssMiddleSaveSelectedStage", *dateKey = "AbyssMiddleSaveDate", *floorKey = "AbyssMiddleSaveFloor";

template <class E>
void Write(const char* key, const std::vector<E>& kinds) {
    std::string text;
    for (E kind : kinds) text += (text.empty() ? "" : ";") + NameOf(kind);
    text.empty() ? Store::Secure().Delete(key) : Store::Secure().Write(key, text);
}

// Names that mean nothing any more are passed over.
template <class E>
std::vector<E> Read(const char* key) {
    std::vector<E> kinds;
    std::istringstream names(Store::Secure().Text(key));
    for (std::string name; std::getline(names, name, ';');)
        if (auto kind = Parse<E>(name)) kinds.push_back(*kind);
    return kinds;
}
}  // namespace

bool AbyssRun::IsKept() { return Store::Secure().Has(stageKey); }

AbyssRun AbyssRun::Kept() {
    auto& store = Store::Secure();
    return {
        store.Int(stageKey),         store.Int(floorKey), store.Text(dateKey), Read<AlterType>(relicsKey), Read<SynergyType>(synergiesKey),
        Read<SynergyType>(byCardKey)};
}

void AbyssRun::Forget() {
    for (const char* key : {relicsKey, synergiesKey, byCardKey, stageKey, dateKey, floorKey}) Store::Secure().Delete(key);
}

void AbyssRun::Keep() const {
    Write(relicsKey, relics);
    Write(synergiesKey, synergies);
    Write(byCardKey, byCard);
    Store::Secure().Write(stageKey, stage);
    Store::Secure().Write(dateKey, date);
    Store::Secure().Write(floorKey, floor);
}

int AbyssRun::Price() const { return std::max(int(relics.size() + synergies.size()), 1) * Singletons::abyssManager->middleSaveLoadPrice; }

#include "modes/dungeon_master_manager.h"

#include <sstream>

#include "characters/player.h"
#include "characters/player_move.h"
#include "core/profile/infomation.h"
#include "engine/base/random.h"
#include "lobby/achieve_manager.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "run/game_manager.h"
#include "ui/ui_manager.h"

COMPONENT(DungeonMasterManager)

namespace {
constexpr int asked = 3;            // kinds of essences
constexpr int firstFreeLevel = 10;  // from here on chance chooses them
constexpr int needLevelUpEssence[firstFreeLevel - 1][6] = {
    {5, 3, 1}, {5, 3, 1}, {10, 5, 3}, {10, 5, 3}, {10, 5, 0, 3}, {10, 5, 0, 3}, {10, 5, 0, 0, 3}, {10, 5, 0, 0, 3}, {15, 10, 0, 0, 0, 5}};
constexpr int needEssenceCount[6] = {20, 15, 5, 5, 5, 10};
constexpr int needGold[] = {500, 1000, 3000, 5000, 10000};  // for every ten levels
constexpr const char* needKey = "NeedEssences";

InventoryItemType ItemOf(NeedEssence kind) { return Convert<InventoryItemType>(kind).value(); }
}  // namespace

DungeonRates DungeonRates::At(int level) {
    bool isLast = level == DungeonMasterManager::dungeonMaxLevel;
    return {.EnemyHPRate = 1 + 0.3f * float(level / 5),
            .EnemyShieldRate = level < 3 ? 0 : float((level - 2) / 5 + 1),
            .GoldRate = isLast ? 2 : 1 + 0.02f * float(level - 1),
            .SpecialRoomRate = float(level / 5),
            .EnemyAttackDamage = isLast ? 3 : level / 20,
            .StoneMax = isLast ? 30 : level / 10 * 5};
}

void DungeonMasterManager::Create() {
    for (NeedEssence kind : KindsOf<NeedEssence>()) _usedEssence[kind] = std::max(0, Store::Secure().Int("UseEssence_" + NameOf(kind)));
    NeedEssenceRefresh(Store::Secure().Text(needKey));
    static_cast<DungeonRates&>(*this) = At(DungeonLevel());
}

void DungeonMasterManager::Start() {
    if (BestLevel() < DungeonLevel()) Singletons::achieveManager->AchieveCountSet(Achieve::DungeonLevel, DungeonLevel());
}

int DungeonMasterManager::BestLevel() const { return Singletons::achieveManager->AchieveCount[Achieve::DungeonLevel]; }

// Essences.

void DungeonMasterManager::NeedEssenceRefresh(const std::string& kept) {
    _needEssence.clear();
    if (DungeonLevel() < firstFreeLevel) {
        for (NeedEssence kind : KindsOf<NeedEssence>())
            if (Need(kind) > 0) _needEssence.push_back(kind);
        return;
    }
    std::istringstream names(kept);
    for (std::string name; std::getline(names, name, '_');)
        if (auto kind = Parse<NeedEssence>(name); kind && kind != NeedEssence::Total) _needEssence.AddOnce(*kind);
    List<NeedEssence> others = KindsOf<NeedEssence>();
    Random::Shuffle(others);
    for (NeedEssence kind : others) _needEssence.AddOnce(kind);
    _needEssence.resize(asked);

    std::string text;
    for (NeedEssence kind : _needEssence) text += (text.empty() ? "" : "_") + NameOf(kind);
    Store::Secure().Write(needKey, text);
}

int DungeonMasterManager::Need(NeedEssence kind) const {
    return DungeonLevel() < firstFreeLevel ? needLevelUpEssence[DungeonLevel() - 1][int(kind)] : needEssenceCount[int(kind)];
}

void DungeonMasterManager::SetUsed(NeedEssence kind, int count) {
    _usedEssence[kind] = count;
    Store::Secure().Write("UseEssence_" + NameOf(kind), count);
}

void DungeonMasterManager::UseEssence(int slot) {
    if (DungeonLevel() == dungeonMaxLevel) return;
    NeedEssence kind = _needEssence[slot];
    auto& inventory = *Singletons::inventoryManager;
    int given = std::min(Need(kind) - Used(kind), inventory.GetItemCount(ItemOf(kind)));
    if (given < 1) return;
    Store::OneWrite together;
    SetUsed(kind, Used(kind) + given);
    inventory.Change(ItemOf(kind), -given);
    LevelChange();
}

bool DungeonMasterManager::IsReady() const {
    return DungeonLevel() < dungeonMaxLevel &&
           std::ranges::all_of(_needEssence, [this](NeedEssence kind) { return Used(kind) >= Need(kind); });
}

// Levels.

int DungeonMasterManager::LevelUpPrice() const { return needGold[std::min(DungeonLevel() / 10, int(std::size(needGold)) - 1)]; }

void DungeonMasterManager::DungeonLevelUp() {
    auto& profile = *Singletons::infomation;
    if (!IsReady() || profile.Gold() < LevelUpPrice()) return;
    Store::OneWrite together;
    profile.Gold(profile.Gold() - LevelUpPrice());
    Enter(DungeonLevel() + 1, false);
}

bool DungeonMasterManager::ReturnsEssences(int level) const { return level == DungeonLevel() - 1 || level == BestLevel(); }

void DungeonMasterManager::DungeonLevelChange(int level) {
    if (level < 1 || level > std::min(BestLevel(), dungeonMaxLevel) || level == DungeonLevel()) return;
    Store::OneWrite together;
    Enter(level, ReturnsEssences(level));
}

void DungeonMasterManager::Enter(int level, bool returnsEssences) {
    for (NeedEssence kind : KindsOf<NeedEssence>()) {
        if (returnsEssences && Used(kind) > 0) Singletons::inventoryManager->Change(ItemOf(kind), Used(kind));
        SetUsed(kind, 0);
    }
    DungeonLevel(level);
    if (level > BestLevel()) Singletons::achieveManager->AchieveCountSet(Achieve::DungeonLevel, level);
    NeedEssenceRefresh();
    static_cast<DungeonRates&>(*this) = At(level);

    Singletons::artifactManager->Init();  // stones may grow further, and with them the hero
    Singletons::gameManager->CurPlayer()->Init();
    Singletons::uiManager->StageNameSet();
    LevelChange();
}

// The shortcut.

void DungeonMasterManager::UseShortCutGold() {
    auto& profile = *Singletons::infomation;
    if (profile.Gold() < shortCutPrice) return;
    profile.Gold(profile.Gold() - shortCutPrice);
    UseShortCutADReward();
}

void DungeonMasterManager::UseShortCutADReward() {
    UsedShortCut = true;
    Singletons::gameManager->CurPlayer()->thisPlayerMove->Run(&PlayerMove::ShortCut);
}

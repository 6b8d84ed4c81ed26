#include "loot/treasure_manager.h"

#include "characters/player.h"
#include "core/profile/stored_moment.h"
#include "engine/device/store.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "run/game_manager.h"

COMPONENT(TreasureManager)

namespace {
constexpr std::chrono::minutes favourTime{30};
StoredMoment favourEnds("TreasureBuffTime", 2 * favourTime);  // taken anew while it lasts

Player& Hero() { return *Singletons::gameManager->CurPlayer(); }
}  // namespace

const TreasureManager::Level TreasureManager::levels[] = {
    // clang-format off
    {500, 1},            {600, 1},            {600, 2},            {700, 2},           {700, 2, {1, 1, 5}},
    {800, 2, {1, 1, 5}}, {900, 3, {1, 1, 5}}, {900, 3, {2, 2, 7}}, {1000, 3, {3, 2, 10}}};
// clang-format on

void TreasureManager::Create() {
    auto& store = Store::Secure();
    ChestLevel = std::clamp(store.Int("ChestLevel"), 0, maxLevel);
    int least = ChestLevel > 0 ? needExperience[ChestLevel - 1] : 0;
    ChestExperience = std::clamp(store.Int("ChestExperience"), least, needExperience[maxLevel - 1]);
    ChestLevelInit();
}

void TreasureManager::ChestLevelInit() {
    const Level& level = levels[ChestLevel];
    GoldReward = level.gold;
    HourglassReward = level.hourglasses;
    favour_ = level.favour;
    Store::OneWrite growth;
    Store::Secure().Write("ChestLevel", ChestLevel);
    Store::Secure().Write("ChestExperience", ChestExperience);
}

void TreasureManager::AddChestExperience() {
    if (ChestLevel == maxLevel) return;
    if (++ChestExperience >= needExperience[ChestLevel]) ++ChestLevel;
    ChestLevelInit();
    Change();
}

void TreasureManager::ProlongBuff() { favourEnds.In(favourEnds.Left() + favourTime); }
float TreasureManager::BuffLeft() const { return float(favourEnds.Left().count()); }

void TreasureManager::Update() {
    bool isDue = HasFavour() && BuffLeft() > 0;
    if (isDue != buffOn_) isDue ? BuffOn() : BuffOff();
}

void TreasureManager::BuffOn() {
    buffOn_ = true;
    auto& [life, shield, shieldRate] = favour_;
    std::tie(PlusHP, PlusShield) = Hero().Share(life, shield);
    PlusShieldRate = shieldRate;
    Hero().Strengthen(PlusHP, PlusShield);
    Change();
}

// The way back to a camp fire doesn't turn the time back.
void TreasureManager::EndIfOver() {
    if (buffOn_) return;
    PlusHP = PlusShield = 0;
    PlusShieldRate = 0;
}

// In the lobby he gives back what he got, but never dies of that. In the dungeon his shield stays with him.
void TreasureManager::BuffOff() {
    if (!std::exchange(buffOn_, false)) return;
    int life = std::exchange(PlusHP, 0), shield = std::exchange(PlusShield, 0);
    PlusShieldRate = 0;
    if (Singletons::gridManager->curMap->mapType == MapType::MapLobby) {
        if (life > 0) Hero().SetHP(std::max(Hero().HP() - life, 1));
        Hero().SetShield(std::max(Hero().Shield() - shield, Hero().HasLife() ? 0 : 1));
    }
    if (Hero().HP() > Hero().GetMaxHP()) Hero().SetHP(Hero().GetMaxHP());
    Change();
}

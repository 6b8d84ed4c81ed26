#include "relics/alter_manager.h"

#include "core/profile/infomation.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "engine/device/store.h"
#include "grid/grid_manager.h"
#include "grid/objects/trap_alter.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "ui/banners.h"
#include "ui/ui_manager.h"

COMPONENT(AlterManager)

namespace {
// Discovered from the beginning.
constexpr AlterType firstRelics[] = {
    AlterType::Move,     AlterType::Attack,       AlterType::Lightning, AlterType::Fire,       AlterType::Heart,    AlterType::ColdHeart,
    AlterType::Halo,     AlterType::BeeAttack,    AlterType::Rock,      AlterType::Boomerang,  AlterType::Mushroom, AlterType::Shield,
    AlterType::Dynamite, AlterType::FriedEgg,     AlterType::Fork,      AlterType::GhostSword, AlterType::HandAxe,  AlterType::SoulPiece,
    AlterType::SoulCage, AlterType::BurningHeart, AlterType::Meteor,    AlterType::Stardust};

std::string WordKey(const char* name, int word) { return name + std::to_string(word + 1); }
bool IsIn(const int (&words)[alterWordCount], AlterType alter) { return words[AlterWord(alter)] & AlterBit(alter); }
}  // namespace

void AlterManager::Create() {
    auto& store = Store::Secure();
    int first[alterWordCount] = {};
    for (AlterType relic : firstRelics) first[AlterWord(relic)] |= AlterBit(relic);
    for (int word = 0; word < alterWordCount; ++word) {
        for (auto [name, words, otherwise] : {std::tuple("AlterType", alterWords_, first[word]), {"BanAlterType", banWords_, 0}}) {
            std::string key = WordKey(name, word);
            if (!store.Has(key)) store.Write(key, otherwise);
            words[word] = store.Int(key);
        }
    }
    AlterInit();
    AlterBanInit();
    BanCount = Singletons::infomation->AlterBanUpgrade() == 1 ? upgradedBanCount : firstBanCount;
    BanPlus = std::clamp(store.Int("BanPlusCount"), 0, CountOf<AlterType>());
    if (BanPlus + BanCount < banAlterList.Count()) {
        BanPlus = banAlterList.Count() - BanCount;
        store.Write("BanPlusCount", BanPlus);
    }
    for (SynergyType synergy : KindsOf<SynergyType>()) synergyUnlock[synergy] = store.Int("SynergyUnlock_" + NameOf(synergy));
}

void AlterManager::AlterInit() {
    ownAlterList.clear();
    notOwnAlterList.clear();
    for (AlterType alter : KindsOf<AlterType>()) (IsIn(alterWords_, alter) ? ownAlterList : notOwnAlterList).push_back(alter);
}

void AlterManager::AlterBanInit() {
    banAlterList.clear();
    notBanAlterList.clear();
    for (AlterType alter : ownAlterList) (IsIn(banWords_, alter) ? banAlterList : notBanAlterList).push_back(alter);
}

bool AlterManager::ToggleBan(AlterType alter) {
    if (!banAlterList.Contains(alter) && banAlterList.Count() >= BanPlaces()) return false;
    int word = AlterWord(alter);
    banWords_[word] ^= AlterBit(alter);
    Store::Secure().Write(WordKey("BanAlterType", word), banWords_[word]);
    AlterBanInit();
    return true;
}

void AlterManager::AddBanPlace() { Store::Secure().Write("BanPlusCount", ++BanPlus); }

void AlterManager::GetNewAlter(AlterType alter) {
    int word = AlterWord(alter);
    alterWords_[word] |= AlterBit(alter);
    Store::Secure().Write(WordKey("AlterType", word), alterWords_[word]);
    AlterInit();
}

void AlterManager::UseAlterGet() {
    auto found = AlterType(Random::Range(0, int(AlterType::Total)));
    if (IsIn(alterWords_, found)) return;
    GetNewAlter(found);
    Singletons::uiManager->banners->FindAlter(found);
}

void AlterManager::SynergyFormed(SynergyType synergy) {
    if (std::exchange(synergyUnlock[synergy], 1) != 1) Store::Secure().Write("SynergyUnlock_" + NameOf(synergy), 1);
}

List<AlterType> AlterManager::Offerable() const {
    List<AlterType> fitting;
    for (AlterType relic : notBanAlterList.empty() ? ownAlterList : notBanAlterList)
        if (Singletons::buffDebuffManager->AlterCheck(relic)) fitting.push_back(relic);
    return fitting;
}

bool AlterManager::ShuffleAlterCheck(AlterType alter) const {
    using enum AlterType;
    if (auto room = Singletons::gridManager->curMap)
        for (auto& altar : room->AlterList)
            if (altar->selectedAlterType == alter) return false;
    auto& arcade = *Singletons::arcadeManager;
    if (arcade.IsArcadeMode && alter == GoldenKey && (arcade.IsRageMode || arcade.IsRandomAlterMode)) return false;
    if (arcade.IsArcadeMode && arcade.IsShacklesAlterMode && IsOneOf(alter, EyePatch, GoldenKey, Shackles, Reverse, Contract)) return false;
    return !Convert<ShuffleBanAlterType>(alter);
}

#include "relics/alter_manager.h"

#include "engine/base/random.h"
#include "engine/device/store.h"

COMPONENT(AlterManager)

namespace {
// The store keeps a bit for each relic, 31 to a number.
constexpr int bits = 31;
constexpr int firstRelics[] = {0x06040197, 0x40100000, 0x00060804, 0x18000698, 0, 0};

std::string Key(const char* kind, int relic) { return kind + std::to_string(relic / bits + 1); }
int Word(const char* kind, int relic) { return Store::Secure().Int(Key(kind, relic)); }
bool IsSet(const char* kind, AlterType relic) { return Word(kind, int(relic)) >> int(relic) % bits & 1; }
}  // namespace

void AlterManager::Create() {
    Singleton::Create();
    for (int word = 0; word < int(std::size(firstRelics)); ++word) {
        std::string key = Key("AlterType", word * bits);
        if (!Store::Secure().Has(key)) Store::Secure().Write(key, firstRelics[word]);
    }
    AlterInit();
    AlterBanInit();
}

void AlterManager::AlterInit() {
    ownAlterList.clear();
    notOwnAlterList.clear();
    for (AlterType relic : ValuesOf<AlterType>())
        if (relic != AlterType::Total) (IsSet("AlterType", relic) ? ownAlterList : notOwnAlterList).push_back(relic);
}

void AlterManager::AlterBanInit() {
    banAlterList.clear();
    notBanAlterList.clear();
    for (AlterType relic : ownAlterList)
        (IsSet("BanAlterType", relic) ? banAlterList : notBanAlterList).push_back(relic);
}

void AlterManager::GetNewAlter(AlterType relic) {
    Store::Secure().Write(Key("AlterType", int(relic)), Word("AlterType", int(relic)) | 1 << int(relic) % bits);
    AlterInit();
}

void AlterManager::UseAlterGet() {
    AlterType found = AlterType(Random::Range(0, int(AlterType::Total)));
    if (notOwnAlterList.Contains(found)) GetNewAlter(found);
}

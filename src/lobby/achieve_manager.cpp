#include "lobby/achieve_manager.h"

#include "engine/device/store.h"

COMPONENT(AchieveManager)

namespace {
std::string KeyOf(Achieve kind) { return "AchieveCount_" + NameOf(kind); }
}  // namespace

void AchieveManager::Create() {
    Singleton::Create();
    for (Achieve kind : KindsOf<Achieve>()) AchieveCount[kind] = Store::Secure().Int(KeyOf(kind));
}

void AchieveManager::AchieveCountSet(Achieve kind, int value) {
    AchieveCount[kind] = value;
    Store::Secure().Write(KeyOf(kind), value);
}

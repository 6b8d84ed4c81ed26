#include "lobby/achieve_manager.h"

#include "engine/device/device.h"
#include "engine/device/store.h"
#include "engine/time/clock.h"

COMPONENT(AchieveManager)

namespace {
std::string KeyOf(Achieve kind) { return "AchieveCount_" + NameOf(kind); }
}  // namespace

void AchieveManager::Create() {
    Singleton::Create();
    auto& store = Store::Secure();
    for (Achieve kind : KindsOf<Achieve>()) AchieveCount[kind] = store.Int(KeyOf(kind));
    playTimer = float(std::max(store.Int("PlayTimer"), 0));
    playTimeHour = std::max(store.Int("PlayTimeHour"), 0);
    FoldHours();
    Device::FocusChange.Add(this, [this](bool gained) {
        if (!gained) SavePlayTime();
    });
}

void AchieveManager::Update() {
    playTimer += Time::Delta();
    FoldHours();
}

void AchieveManager::FoldHours() {
    constexpr float hour = 3600;
    for (; playTimer >= hour; playTimer -= hour) ++playTimeHour;
}

void AchieveManager::SavePlayTime() {
    Store::Secure().Write("PlayTimer", int(playTimer));
    Store::Secure().Write("PlayTimeHour", playTimeHour);
}

void AchieveManager::AchieveCountSet(Achieve kind, int value) {
    AchieveCount[kind] = value;
    Store::Secure().Write(KeyOf(kind), value);
}

#include "modes/arcade_manager.h"

#include "engine/base/log.h"
#include "engine/device/store.h"

COMPONENT(ArcadeManager)

namespace {
constexpr int waveBossShards = 150;

// Tells whether it was the first time.
bool Note(const std::string& key) {
    if (Store::Secure().Int(key)) return false;
    Store::Secure().Write(key, 1);
    return true;
}
}  // namespace

void ArcadeManager::Unlock(ArcadeMode mode) {
    if (!Note("ArcadeUnlock_" + NameOf(mode))) return;
    NewMode = true;
    Store::Secure().Write("ArcadeUnlock_NewMode", true);
}

void ArcadeManager::WaveBossFallen(ArcadeWaveBossType boss) {
    isBossClear = true;
    WaveShardCount += waveBossShards;
    isWaveStageOnFight = false;
    if (!Note("ArcadeWaveBossClear_" + NameOf(boss))) return;
    NewProduct = true;
    Store::Secure().Write("ArcadeClear_NewProduct", true);
}

void ArcadeManager::Won() { NOT_BUILT(); }

void ArcadeManager::EnterWaveRoom() { NOT_BUILT(); }
void ArcadeManager::ArcadeWaveStart() { NOT_BUILT(); }
void ArcadeManager::ChangeLevel() { NOT_BUILT(); }
void ArcadeManager::WaveBuffStart() { NOT_BUILT(); }
void ArcadeManager::SelectMode(int) { NOT_BUILT(); }

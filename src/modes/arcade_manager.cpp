#include "modes/arcade_manager.h"

#include "engine/base/log.h"

COMPONENT(ArcadeManager)

void ArcadeManager::EnterWaveRoom() { NOT_BUILT(); }
void ArcadeManager::ArcadeWaveStart() { NOT_BUILT(); }
void ArcadeManager::ChangeLevel() { NOT_BUILT(); }
void ArcadeManager::WaveBuffStart() { NOT_BUILT(); }
void ArcadeManager::SelectMode(int) { NOT_BUILT(); }

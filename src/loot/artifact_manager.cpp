#include "loot/artifact_manager.h"

#include "engine/base/log.h"

COMPONENT(ArtifactManager)

void ArtifactManager::Init() { NOT_BUILT(); }
void ArtifactManager::KeepCheckPoint() {
    CheckPointArtifact = Artifact;
    CheckPointStone = Stone;
}
void ArtifactManager::ResetCheckPoint() { NOT_BUILT(); }
void ArtifactManager::ArtifactEffect(int, float) { NOT_BUILT(); }
void ArtifactManager::AddArtifact(int) { NOT_BUILT(); }
void ArtifactManager::AddStone(int, int) { NOT_BUILT(); }

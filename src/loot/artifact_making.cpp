// Ten pieces and some gold become an artifact, or the next level of one.
#include "core/profile/infomation.h"
#include "core/profile/stored_moment.h"
#include "engine/content/data.h"
#include "loot/artifact_manager.h"
#include "loot/purse.h"
#include "ui/menu/artifact_panel.h"
#include "ui/ui_manager.h"

namespace {
std::chrono::seconds Making() { return std::chrono::minutes(Data<ArtifactData>::Named("artifact_data")->MakingArtifactTime); }
StoredMoment ready("MakingArtifactEndTimer", &Making);
}  // namespace

float ArtifactManager::MakingLeft() const { return float(ready.Left().count()); }

bool ArtifactManager::MakeArtifactStart(int artifact) {
    if (Singletons::infomation->Gold() < artifactData.MakeArtifactPrice) return false;
    Store::OneWrite purchase;
    Purse::PayForGood(artifactData.MakeArtifactPrice);
    Artifact[artifact] -= artifactData.MaxPieceCount;
    // It goes on being made when he goes back to a camp fire.
    CheckPointArtifact[artifact] = std::max(CheckPointArtifact[artifact] - artifactData.MaxPieceCount, 0);
    ShowPieces(artifact);
    MakingArtifactIndex(artifacts + artifact);
    ready.In(Making());
    Renew();
    return true;
}

bool ArtifactManager::GetArtifact() {
    int index = MakingArtifactIndex();
    if (index < 0) return false;
    Store::OneWrite gain;
    MakingArtifactIndex(-1);
    if (Artifact[index] >= artifactData.MaxArtifactLevel) return false;  // raised by a gift meanwhile
    if (Artifact[index] == 0) Singletons::uiManager->artifactPanel->ShowNewArtifact(index - artifacts);
    ++CheckPointArtifact[index];
    AddArtifact(index);
    return true;
}

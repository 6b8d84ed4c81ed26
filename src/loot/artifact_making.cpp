// Ten pieces and some gold become an artifact, or the next level of one.
#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/profile/infomation.h"
#include "loot/artifact_manager.h"
#include "loot/purse.h"
#include "ui/menu/artifact_panel.h"
#include "ui/ui_manager.h"

namespace {
constexpr const char* endKey = "MakingArtifactEndTimer";
}

void ArtifactManager::LoadMaking() {
    MakingArtifactIndex.Load();
    if (MakingArtifactIndex() < artifacts) return MakingArtifactIndex(-1);
    auto end = ParseDate(Store::Secure().Text(endKey));
    end ? void(makingArtifactEndTimer_ = *end) : BeginMakingTime();
}

void ArtifactManager::BeginMakingTime() {
    makingArtifactEndTimer_ = Singletons::manager->ServerTimeNow() + std::chrono::minutes(artifactData.MakingArtifactTime);
    Store::Secure().Write(endKey, DateText(makingArtifactEndTimer_));
}

float ArtifactManager::MakingLeft() {
    auto left = [this] { return std::chrono::duration<float>(makingArtifactEndTimer_ - Singletons::manager->ServerTimeNow()).count(); };
    if (left() > MakingTime()) BeginMakingTime();  // the clock was set back: nobody waits longer than it takes
    return std::max(left(), 0.0f);
}

bool ArtifactManager::MakeArtifactStart(int artifact) {
    if (Singletons::infomation->Gold() < artifactData.MakeArtifactPrice) return false;
    Store::OneWrite purchase;
    Purse::PayForGood(artifactData.MakeArtifactPrice);
    Artifact[artifact] -= artifactData.MaxPieceCount;
    // It goes on being made when he goes back to a camp fire.
    CheckPointArtifact[artifact] = std::max(CheckPointArtifact[artifact] - artifactData.MaxPieceCount, 0);
    ShowPieces(artifact);
    MakingArtifactIndex(artifacts + artifact);
    BeginMakingTime();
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

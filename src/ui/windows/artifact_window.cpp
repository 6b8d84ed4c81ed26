#include "ui/windows/artifact_window.h"

#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/widgets/pointing.h"
#include "loot/artifact_manager.h"
#include "services/reward_ad_reward.h"
#include "services/sdk_manager.h"
#include "ui/icons.h"
#include "ui/price_tag.h"
#include "ui/ui_manager.h"
#include "ui/windows/gift_window.h"
#include "ui/windows/not_enough_window.h"

COMPONENT(ArtifactWindow)

namespace {
const Color unknown = Color::Hex(0x5c6680);

ArtifactManager& Owned() { return *Singletons::artifactManager; }
}  // namespace

void ArtifactWindow::OpenArtifactSelectGroup() {
    int making = Owned().MakingArtifactIndex();
    artifactSelectGroup->Switch(making < 0);
    artifactMakingGroup->Switch(making >= 0);
    artifactMakingIconImage->sprite = GetArtifactSprite(making);
    ShowChoice();
    Singletons::uiManager->OpenPopup(*artifactPopup);
}

void ArtifactWindow::Close() { Singletons::uiManager->ClosePopup(*artifactPopup); }

void ArtifactWindow::SelectArtifact(int artifact) {
    selectedUpgradeArtifactIndex(artifact == selectedUpgradeArtifactIndex() ? -1 : artifact);
    ShowChoice();
}

void ArtifactWindow::ShowChoice() {
    auto& data = Owned().artifactData;
    int chosen = selectedUpgradeArtifactIndex();
    for (int i = 0; i < ArtifactManager::artifacts; ++i) {
        artifactUpgradeSelectIconImages[i]->sprite = GetArtifactSprite(ArtifactManager::artifacts + i);
        artifactUpgradeSelectIconImages[i]->Color(Owned().Level(i) > 0 ? Color::White : unknown);
        artifactUpgradeSelectMarkImages[i]->Switch(i == chosen);
    }
    bool isComplete = chosen >= 0 && Owned().Level(chosen) == data.MaxArtifactLevel;
    artifactUpgradePieceIconImage->object().Switch(chosen >= 0);
    artifactUpgradePieceIconImage->sprite = GetArtifactSprite(chosen);
    artifactUpgradePieceText->text = chosen < 0   ? Told("MakeArtifact_Choose")
                                     : isComplete ? "- / -"
                                                  : Format("{0}/{1}", Owned().Pieces(chosen), data.MaxPieceCount);
    ShowPrice(*artifactUpgradeGoldText, ItemType::Gold, isComplete ? 0 : data.MakeArtifactPrice, isComplete ? Told("LevelMax") : "{0}");
    artifactMakeButton->interactable = chosen >= 0 && Owned().MayMake(chosen);
}

void ArtifactWindow::MakeArtifactStart() {
    int chosen = selectedUpgradeArtifactIndex();
    if (chosen < 0 || !Owned().MayMake(chosen)) return;
    if (!Owned().MakeArtifactStart(chosen)) return Singletons::uiManager->notEnough->Open(ItemType::Gold);
    OpenArtifactSelectGroup();
    Pointing::AppearsUnderTaps(*artifactMakingGroup);  // its button, which asks for a video, lies where this one was
}

void ArtifactWindow::Update() {
    if (!artifactMakingGroup->Active()) return;
    int left = int(std::ceil(Owned().MakingLeft()));
    artifactMakingGauge->Value(1 - float(left) / Owned().MakingTime());
    artifactMakingTimeText->text = left > 0 ? Format("{0}:{1:00}", left / 60, left % 60) : "";
    artifactMakingADIcon->Switch(left > 0);
    artifactMakingButtonText->text = Told(left > 0 ? "ADGetInstantly" : "Get");
}

void ArtifactWindow::GetArtifact() {
    if (Owned().MakingLeft() > 0)
        SDKManager::Instance().ShowReward(&RewardADReward::ArtifactReward);
    else
        TakeArtifact();
}

void ArtifactWindow::TakeArtifact() {
    int made = Owned().MakingArtifactIndex();
    bool isGiven = Owned().GetArtifact();
    selectedUpgradeArtifactIndex(-1);
    OpenArtifactSelectGroup();
    if (!isGiven) return;
    int level = Owned().Artifact[made];
    Singletons::uiManager->giftWindow->Show(GetArtifactSprite(made), level == 1 ? "" : "+" + std::to_string(level - 1),
                                            level == 1 ? "GetArtifact" : "UpgradeArtifact");
}

// Where ten pieces and some gold become an artifact: first the choice, then the wait, then the artifact itself.
#pragma once
#include "core/profile/stored.h"
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class ArtifactWindow : public Component {
public:
    void OpenArtifactSelectGroup();
    void SelectArtifact(int artifact);  // or none, if it is chosen already
    void MakeArtifactStart();
    void GetArtifact();  // when it is ready; before that a video makes it ready
    void TakeArtifact();
    void Close();

protected:
    void Update() override;

private:
    void ShowChoice();

    Stored<int> selectedUpgradeArtifactIndex{"SelectedUpgradeArtifactIndex", -1, -1, 3};
    Ref<Object> artifactPopup, artifactSelectGroup, artifactMakingGroup, artifactMakingADIcon;
    List<Ref<Image>> artifactUpgradeSelectIconImages;
    List<Ref<Object>> artifactUpgradeSelectMarkImages;
    Ref<Image> artifactUpgradePieceIconImage, artifactMakingIconImage;
    Ref<Text> artifactUpgradePieceText, artifactUpgradeGoldText, artifactMakingTimeText, artifactMakingButtonText;
    Ref<Button> artifactMakeButton;
    Ref<Slider> artifactMakingGauge;

    FIELDS(artifactPopup, artifactSelectGroup, artifactMakingGroup, artifactMakingADIcon, artifactUpgradeSelectIconImages,
           artifactUpgradeSelectMarkImages, artifactUpgradePieceIconImage, artifactMakingIconImage, artifactUpgradePieceText,
           artifactUpgradeGoldText, artifactMakingTimeText, artifactMakingButtonText, artifactMakeButton, artifactMakingGauge)
    CALLS(ArtifactWindow, SelectArtifact, MakeArtifactStart, GetArtifact, Close)
};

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
    void SelectArtifact(int artifact);     // or none, if it is chosen already
    void MakeArtifactStart();
    void GetArtifact();                    // when it is ready; before that a video makes it ready
    void TakeArtifact();
    void Close();

protected:
    void Create() override;
    void Update() override;

private:
    void ShowChoice();
    Routine OpenArtifactGetPopup(int artifact, bool isNew);

    Stored<int> selectedUpgradeArtifactIndex{"SelectedUpgradeArtifactIndex", -1, -1, 3};
    Ref<Object> artifactPopup, artifactSelectGroup, artifactMakingGroup, artifactMakingADIcon, artifactGetPopup;
    List<Ref<Image>> artifactUpgradeSelectIconImages;
    List<Ref<Object>> artifactUpgradeSelectMarkImages;
    Ref<Image> artifactUpgradePieceIconImage, artifactMakingIconImage, artifactGetIconImage;
    Ref<Text> artifactUpgradePieceText, artifactUpgradeGoldText, artifactMakingTimeText, artifactMakingButtonText,
        artifactGetPopupTitleText;
    Ref<Button> artifactMakeButton;
    Ref<Slider> artifactMakingGauge;

    FIELDS(artifactPopup, artifactSelectGroup, artifactMakingGroup, artifactMakingADIcon, artifactGetPopup,
           artifactUpgradeSelectIconImages, artifactUpgradeSelectMarkImages, artifactUpgradePieceIconImage,
           artifactMakingIconImage, artifactGetIconImage, artifactUpgradePieceText, artifactUpgradeGoldText,
           artifactMakingTimeText, artifactMakingButtonText, artifactGetPopupTitleText, artifactMakeButton,
           artifactMakingGauge)
    CALLS(ArtifactWindow, SelectArtifact, MakeArtifactStart, GetArtifact, Close)
};

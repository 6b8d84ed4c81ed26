// The first scene: shows the version, then loads the next one behind a progress bar.
#pragma once
#include "engine/objects/component.h"

class Slider;
class Text;

class Splash : public Component {
public:
    std::string ruvoStoreVersion;  // the newest one, on a channel where the game checks that itself
    void EnterGameScene();
    void RuvoClickYesBtn();  // take the newer version
    void RuvoClickNoBtn();

protected:
    void Start() override;

private:
    void OfferUpdate();
    std::string NextScene();
    Routine LoadAsyncSceneReady(std::string sceneName);

    Ref<Text> versionText;
    Ref<Slider> loadSlider;
    Ref<Object> ruvoUpdatePanel;

    FIELDS(versionText, loadSlider, ruvoUpdatePanel, ruvoStoreVersion)
    CALLS(Splash, RuvoClickYesBtn, RuvoClickNoBtn)
};

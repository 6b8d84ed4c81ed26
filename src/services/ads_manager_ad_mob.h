// Banners and videos; the desktop has none.
#pragma once
#include "core/singleton.h"

class AdsManagerADMob : public Singleton<AdsManagerADMob, Singletons::adsManagerADMob> {
public:
    bool removeADs = true;
    Time::WallTime interstitialTime{};
    void ShowPauseBannerAD() {}
    void HidePauseBannerAD() {}
    void ShowGameOverInterstitialAD() {}

protected:
    void Enable() override;
};

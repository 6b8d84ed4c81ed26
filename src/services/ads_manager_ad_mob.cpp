#include "services/ads_manager_ad_mob.h"

#include "core/manager.h"

COMPONENT(AdsManagerADMob)

void AdsManagerADMob::Enable() {
    Singletons::manager->ClockSet.Add(this, [this] { interstitialTime = Singletons::manager->ServerTimeNow(); });
}

#include "ui/windows/video_offer.h"

#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "services/reward_ad_reward.h"
#include "services/sdk_manager.h"

COMPONENT(VideoOffer)

namespace {
constexpr void (RewardADReward::*grants[])() = {
    &RewardADReward::BonfireSummonReward, &RewardADReward::GetExpReward, &RewardADReward::PurchaseGoldReward,
    &RewardADReward::PurchaseCandleReward, &RewardADReward::PurchaseBuffReward};  // by TimedOffer
}

void VideoOffer::Update() {
    int left = int(TimedOffers::Left(offer).count());
    label->text = left ? Format("{0}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60)
                       : Singletons::stringManager->GetString(ready);
}

void VideoOffer::Ask() {
    if (TimedOffers::IsDue(offer)) SDKManager::Instance().ShowReward(grants[int(offer)]);
}

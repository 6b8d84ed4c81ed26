#include "ui/windows/video_offer.h"

#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "lobby/roster/piece_panel.h"
#include "lobby/roster/player_select.h"
#include "services/reward_ad_reward.h"
#include "services/sdk_manager.h"
#include "ui/windows/video_sign.h"

COMPONENT(VideoOffer)

namespace {
constexpr struct {
    void (RewardADReward::*grant)();
    bool (*brings)() = [] { return true; };  // something; else the player is told why not, and sees no video
} offers[] = {                               // by TimedOffer
    {&RewardADReward::BonfireSummonReward, [] { return Singletons::playerSelect->MayCall(); }},
    {&RewardADReward::GetExpReward, [] { return Singletons::playerSelect->piecePanel->MayGive(); }},
    {&RewardADReward::PurchaseGoldReward},
    {&RewardADReward::PurchaseCandleReward},
    {&RewardADReward::PurchaseBuffReward}};
}  // namespace

void VideoOffer::Update() {
    int left = int(TimedOffers::Left(offer).count());
    object().Get<VideoSign>()->Switch(!left);  // until then it doesn't matter whether there is a video
    label->text = left ? Format("{0}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60) : Told(ready);
}

void VideoOffer::Ask() {
    auto& its = offers[int(offer)];
    if (TimedOffers::IsDue(offer) && its.brings()) SDKManager::Instance().ShowReward(its.grant);
}

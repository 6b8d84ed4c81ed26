// What a watched video gives. The offers test whether it is due; here it is granted in full.
#pragma once
#include "core/singleton.h"

class RewardADReward : public Singleton<RewardADReward, Singletons::rewardADReward> {
public:
    void CandleReviveReward();        // back to the last lit camp fire
    void BonfireSummonReward();       // a hero answers the call
    void ShamanAltarAcquireReward();  // a new relic for the book
    void ArtifactReward();            // the artifact that is being made is ready
    void PurchaseCandleReward();      // hourglasses
    void PurchaseGoldReward();
    void PurchaseBuffReward();  // the chest's favour
    void StoreResetReward();    // the monsters' shop offers other goods
    void StoreGetItemReward();
    void GetExpReward();  // pieces of the selected hero
    void ShortCutReward();
    void ChaosshardReward();
    void DailyReward();
    void CandleReward();  // both gifts of a camp fire
    void ArcadeCoinReward();
};

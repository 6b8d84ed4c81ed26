// What a watched video gives.
#pragma once
#include "core/singleton.h"

class RewardADReward : public Singleton<RewardADReward, Singletons::rewardADReward> {
public:
    void ReviveReward();
    void CandleReviveReward();
    void CandleReward();
};

#include "services/reward_ad_reward.h"

#include "engine/base/log.h"

COMPONENT(RewardADReward)

void RewardADReward::ReviveReward() { NOT_BUILT(); }
void RewardADReward::CandleReviveReward() { NOT_BUILT(); }
void RewardADReward::CandleReward() { NOT_BUILT(); }

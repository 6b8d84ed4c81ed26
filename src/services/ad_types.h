// The places in the game where an advertisement may be shown.
#pragma once
#include "engine/base/named_enum.h"

// Videos that the player watches for a reward.
NAMED_ENUM(RewardTypeADMob, CandleRevive, BonfireSummon, ShamanAltarAcquire, Artifact, PurchaseCandle, PurchaseGold,
           PurchaseBuff, StoreReset, StoreGetItem, GetExp, Revive, DailyReward, CandleReward, ArcadeCoin, Total)

NAMED_ENUM(BannerTypeADMob, Pause, Total)

NAMED_ENUM(InterstitialTypeADMob, GameOver, Total)

// What a day of the publisher's sign-in gives.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(RuvoDailyReward, Gold, SkinToken, Hourglass, Hero, HeroSkin, Total)

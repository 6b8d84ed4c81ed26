// What a day of the sign-in gives.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(DailyReward, Gold, SkinToken, Hourglass, WeeklyTicket, All, ArcadeCoin, DarkStalker, SoulHunter, Queen, PetFalcon, PetRedDragon,
           ElementalMaster, Archer, Gunner, Total)

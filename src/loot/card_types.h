// The cards that two characters of the dungeon deal; `Total` is none.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(DarkShamanCardType, Oblivion1, Oblivion2, Illusion1, Illusion2, Fate1, Fate2, Total)

NAMED_ENUM(MysticCardType, FixedAlter, RandomAlter, HPRecovery, Shield, GoldenHeart, GoldPocket, Dagger, Total)

// What the monsters' shop sells.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(MonsterShopItemType, HP1, HP2, HP3, MaxHP1, Shield2, Shield4, BronzeKey, SilverKey, StoneA, StoneB, StoneC, StoneD, StoneE,
           StoneF, StoneG, StoneH, MonsterEssence1, MonsterEssence2, MonsterEssence3, MonsterEssence4, MonsterEssence5, MonsterEssence6,
           SkinToken, AbyssEssence, FallToken, HalloweenToken, ChristmasToken, PhotonCore, AbyssEye, Total)

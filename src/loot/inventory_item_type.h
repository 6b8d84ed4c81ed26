// Entries of the inventory.
#pragma once
#include "engine/base/named_enum.h"

// `Total` is no entry.
NAMED_ENUM(InventoryItemType, BronzeKey, SilverKey, GoldKey, MonsterEssence1, MonsterEssence2, MonsterEssence3, MonsterEssence4,
           MonsterEssence5, MonsterEssence6, Hourglass, RoyalKey, Artifact0, Artifact1, Artifact2, Artifact3, SkinToken, Chaosshard,
           SpiritCore, FallToken, HalloweenToken, ChristmasToken, PhotonCore, AbyssEye, ArcadeCoin, WeeklyTicket, Total)

// The frame of an entry.
NAMED_ENUM(InventoryItemGrade, Grade1, Grade2, Grade3, Grade4, Grade5, Total)

// Pickups; `Total` is none.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(ItemType, Gold, Heart, HeartSlot, BuffDebuff, BronzeKey, SilverKey, GoldKey, Shoes, MonsterEssence1, MonsterEssence2,
           MonsterEssence3, MonsterEssence4, MonsterEssence5, MonsterEssence6, Artifact1_Piece, Artifact2_Piece, Artifact3_Piece,
           Artifact4_Piece, StoneA, StoneB, StoneC, StoneD, StoneE, StoneF, StoneG, StoneH, Hourglass, RoyalKey, SkinToken, AbyssEssence,
           Chaosshard, DropStar, LifeLeaves, WaveShard, SpiritCore, ElementalFire, ElementalIce, ElementalWind, ElementalEarth, FallToken,
           HalloweenToken, ChristmasToken, PhotonCore, AbyssEye, ArcadeCoin, WeeklyTicket, Total)

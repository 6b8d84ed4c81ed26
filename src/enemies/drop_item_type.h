// What enemies and boxes may drop.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(DropItem, Gold, Heart, HeartSlot, Alter, BronzeKey, SilverKey, GoldKey, Artifact1_Piece, Artifact2_Piece, Artifact3_Piece,
           Artifact4_Piece, Shoes, MonsterEssence1, MonsterEssence2, MonsterEssence3, MonsterEssence4, MonsterEssence5, MonsterEssence6,
           Stone_Level1, Stone_Level2, Stone_Level3, Stone_Level4, Stone_Level5, RoyalKey, SkinToken, AbyssEssence, Chaosshard, EventToken,
           WaveShard, PhotonCore, AbyssEye)

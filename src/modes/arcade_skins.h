// Looks of the lobby that the arcade gives as prizes.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(CampSkin, Tile, Torch, Campfire)

NAMED_ENUM(ArcadeTileSkin, Basic, Skin1, Skin2, Skin3, Skin4, Total)

NAMED_ENUM(ArcadeTorchSkin, Basic, Skin1, Skin2, Skin3, Skin4, Total)

NAMED_ENUM(ArcadeCampfireSkin, Basic, Skin1, Skin2, Total)

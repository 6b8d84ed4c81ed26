// The pets; `Total` is no pet.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(PetType, RedDragon, BlackDragon, SoulDragon, Crow, Falcon, Parrot, FireSeed, BlueFireSeed, PurpleFireSeed, Butterfly,
           BlueButterfly, Chiken, Skull, Crown, Mimic, Varon, Creamcookie, Mintchoco, Piero, Pot, Tengu, Error, VillageWard, Owl, Total)

// The pets by grade. A value converts to `PetType` by its name.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(PetGrade1Type, Chiken, Creamcookie, Mintchoco, Piero, Skull, Tengu, VillageWard, Total)

NAMED_ENUM(PetGrade2Type, FireSeed, BlueFireSeed, PurpleFireSeed, Butterfly, BlueButterfly, Mimic, Pot, Varon, Crow, Total)

NAMED_ENUM(PetGrade3Type, RedDragon, BlackDragon, SoulDragon, Falcon, Parrot, Owl, Total)

NAMED_ENUM(PetGrade4Type, Crown, Error, Total)

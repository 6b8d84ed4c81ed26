// The heroes by the way they are won. A value converts to `PlayerType` by its name.
#pragma once
#include "engine/base/named_enum.h"

// Won at the bonfire.
NAMED_ENUM(NormalPlayerType, SwordMan, Archer, Magician, Theif, Ghoul, KeyMaster, Dwarf, DarkSwordMan, Shaman, Gunner, IceWizard, Poor,
           Dancer, Berserker, Total)

// Won at the bonfire or bought with gold.
NAMED_ENUM(SpecialPlayerType, BloodMage, Sylph, Monk, VisionMage, Reaper, Samurai, Quby, Pirate, Total)

// Bought with weekly tickets.
NAMED_ENUM(WeeklyRewardPlayerType, Queen, ElementalMaster, LightningMage, DarkStalker, SoulHunter, Total)

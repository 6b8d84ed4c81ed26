// The heroes. Saved games hold these numbers: new ones come last.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(PlayerType, SwordMan, Archer, Magician, Theif, Ghoul, KeyMaster, BloodMage, Dwarf, DarkSwordMan, Shaman, Sylph, Monk, VisionMage,
           Gunner, IceWizard, Poor, Reaper, Dancer, Samurai, Berserker, Quby, Pirate, LightningMage, ElementalMaster, SoulHunter, Queen,
           DarkStalker, Total)
static_assert(int(PlayerType::DarkStalker) == 26);

// Heroes who attack as long as a drag is held.
NAMED_ENUM(LongDistancePlayer, Archer, Gunner)

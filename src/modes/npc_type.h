// The characters to be freed and talked to.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(NPCType, DungeonMaster, MonsterScholar, BlackSmith, Shaman, FortuneTeller, Knight, Priest, Mystic, HardcoreMystic, DarkShaman,
           Total)

// Which of the two siblings the player follows.
NAMED_ENUM(DungeonMaster, Prince, Princess)

// Who speaks a line of a dialogue.
NAMED_ENUM(CharacterType, None, PlayerCharacter, DungeonMaster, MonsterScholar, BlackSmith, Shaman, FortuneTeller)

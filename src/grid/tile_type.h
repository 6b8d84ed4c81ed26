// What a cell is made of and what stands on it.
#pragma once
#include "engine/base/named_enum.h"

// The ground.
NAMED_ENUM(TileType, Floor, Wall, DropFloor, Swamp, Frozen, Empty)

// The content.
NAMED_ENUM(TileTrigger, Thorn, Obstacle, Door, SpecialDoor, StageClearDoor, SawRail, ArrowTrap, ThornStone, PlayerSelect, NPC, Box, Alter,
           Cage, ThornMonster, Gate, Stand, ShortCutDoor, VideoTape, Empty)

// Treasure boxes, and the mimics that look like them.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(BoxType, Box_Bronze, Box_Silver, Box_Gold, Box_Unique, WoodMimic, SilverMimic, GoldMimic, UniqueMimic)

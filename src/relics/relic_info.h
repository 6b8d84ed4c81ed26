// What a relic does, told in the player's language, and a hint at the relics that it goes with.
#pragma once
#include <string>

#include "relics/alter_type.h"

std::string InfoOf(AlterType relic);

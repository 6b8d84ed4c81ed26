// The samurai's two ways to fight.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(SamuraiStance, Shadow, Devide)

// Medals that a hero earns once.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(MedalType, Royal, Hardcore)

// The elements; `Total` is none.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(ElementalType, Fire, Ice, Wind, Earth, Total)

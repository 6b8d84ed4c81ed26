// Presets and directions of the camera shake.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(ShakeType, Attack, Earthquake, EnemyAttack)

NAMED_ENUM(ShakeDirection, Vertical, Horizontal)

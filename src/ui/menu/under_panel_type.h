// The tabs of the bottom menu.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(UnderPanel, Artifact, MonsterBook, Inventroy, Controller, AbyssBless, Total)

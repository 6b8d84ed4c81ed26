// The kinds of rooms; `Total` is a room without a kind.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(MapType, MapLobby, MapStage, MapBoss, MapSpecial, MapSpecialEnemy, MapIntersection, MapTutorial, MapShortcut, Total)

// The map of the world that shows the way between stages.
#pragma once
#include "core/singleton.h"

class WorldMapManager : public Singleton<WorldMapManager, Singletons::worldMapManager> {
public:
    Ref<Object> worldMapObject;
    Routine ChangeArea(int area);
};

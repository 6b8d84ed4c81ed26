// The characters of the lobby and their levels.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"

class NPCManager : public Singleton<NPCManager, Singletons::npcManager> {
public:
    List<int> NPCLevel = List<int>(5, 0);
};

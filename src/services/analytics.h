// Reports to the publisher; the desktop has none.
#pragma once
#include "core/singleton.h"

class Map;

class Analytics : public Singleton<Analytics, Singletons::analytics> {
public:
    void GameExit(Ref<Map>) {}

protected:
    void Enable() override;
};

// The dark shaman's trades.
#pragma once
#include "core/singleton.h"

class DarkShamanManager : public Singleton<DarkShamanManager, Singletons::darkShamanManager> {
public:
    void DarkShamanOpen();
};

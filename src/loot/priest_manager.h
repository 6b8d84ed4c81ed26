// The priest's blessings for the abyss.
#pragma once
#include "core/singleton.h"

class PriestManager : public Singleton<PriestManager, Singletons::priestManager> {
public:
    int PlayerHP = 0, PlayerShield = 0, AttackDamage = 0;
    bool Purify = false;
    void BlessInit();
    void GetBless();
};

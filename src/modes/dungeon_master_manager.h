// The dungeon master's level of difficulty, 1 to 50, and what follows from it.
#pragma once
#include "core/singleton.h"

class DungeonMasterManager : public Singleton<DungeonMasterManager, Singletons::dungeonMasterManager> {
public:
    int DungeonLevel = 1;
    bool UsedShortCut = false;
    float EnemyHPRate = 1, EnemyShieldRate = 0, GoldRate = 1, SpecialRoomRate = 0;
    int EnemyAttackDamage = 0, StoneMax = 0;  // levels more that stat stones may reach
    void DungeonLevelChange(int level);
    void DungeonLevelRecovery();
    void UseShortCut();
};

// The dungeon master's level of difficulty, 1 to 50, and what follows from it.
#pragma once
#include "core/singleton.h"
#include "engine/base/named_enum.h"

NAMED_ENUM(NeedEssence, MonsterEssence1, MonsterEssence2, MonsterEssence3, MonsterEssence4, MonsterEssence5, MonsterEssence6, Total)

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

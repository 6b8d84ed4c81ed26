// The abyss: its level, and how much stronger the level makes its monsters.
#pragma once
#include "core/singleton.h"

class AbyssManager : public Singleton<AbyssManager, Singletons::abyssManager> {
public:
    int AbyssLevel = 0, AbyssEnter = 0, AbyssClear = 0;
    bool AbyssEyeClear = false;
    float AbyssLevelEnemyHPRate = 0, AbyssLevelEnemyMoveSpeedRate = 0, AbyssLevelEnemyMoveSpeedMaxRate = 0,
        AbyssLevelEnemyAttackSpeedRate = 0, AbyssLevelEnemyAttackSpeedMaxRate = 0, AbyssSpecialEnemyMapTimePlus = 0;
    int AbyssLevelEnemyAttackDamage = 0, abyssLevelEnemyAttackDamageStep = 0, abyssLevelEnemyMoveSpeedRateStep = 0,
        abyssLevelEnemyAttackSpeedRateStep = 0;
    int middleSaveLoadPrice = 0;
    void WeaknessOn();                      // a short sign that an enemy's weakness was hit
};

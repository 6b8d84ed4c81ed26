// The abyss: its level, and how much stronger the level makes its monsters.
#pragma once
#include "core/singleton.h"

class AbyssManager : public Singleton<AbyssManager, Singletons::abyssManager> {
public:
    int AbyssLevel = 0, AbyssEnter = 0, AbyssClear = 0;
    bool AbyssEyeClear = false;
    // Hit points and experience grow with each level, the rest with each step of so many levels.
    float AbyssLevelEnemyHPRate = 0.02f, AbyssLevelEnemyExperienceRate = 0.01f, AbyssLevelEnemyMoveSpeedRate = 0.01f,
        AbyssLevelEnemyMoveSpeedMaxRate = 0.5f, AbyssLevelEnemyAttackSpeedRate = 0.005f,
        AbyssLevelEnemyAttackSpeedMaxRate = 0.25f, AbyssSpecialEnemyMapTimePlus = 0;
    int AbyssLevelEnemyAttackDamage = 1, abyssLevelEnemyAttackDamageStep = 40, abyssLevelEnemyMoveSpeedRateStep = 10,
        abyssLevelEnemyAttackSpeedRateStep = 10;
    int middleSaveLoadPrice = 0;
    void WeaknessOn();                      // a short sign that an enemy's weakness was hit
};

// The abyss: its level, and how much stronger the level makes its monsters.
#pragma once
#include "core/profile/stored.h"
#include "core/singleton.h"

class AbyssManager : public Singleton<AbyssManager, Singletons::abyssManager> {
public:
    static constexpr int abyssLevelMax = 9999, firstLimit = 100;  // the limit rises with each victory at it
    Stored<int> AbyssLevel{"AbyssLevel", 0, 0, abyssLevelMax};    // as chosen
    Stored<int> AbyssLevelLimit{"AbyssLevelLimit", firstLimit, firstLimit, abyssLevelMax};
    Stored<int> AbyssEnter{"AbyssEnter", 0, 0, 1};       // the hero has been there
    Stored<int> AbyssClear{"AbyssClear", 0, 0, 1};       // and has been through
    Stored<bool> AbyssEyeClear{"AbyssEyeClear", false};  // a victory that the camp still owes for

    // Hit points and experience grow with each level, the rest with each step of so many levels.
    float AbyssLevelEnemyHPRate = 0.02f, AbyssLevelEnemyExperienceRate = 0.01f, AbyssLevelEnemyMoveSpeedRate = 0.01f,
          AbyssLevelEnemyMoveSpeedMaxRate = 0.5f, AbyssLevelEnemyAttackSpeedRate = 0.005f, AbyssLevelEnemyAttackSpeedMaxRate = 0.25f,
          AbyssSpecialEnemyMapTimePlus = 0.1f;
    int AbyssLevelEnemyAttackDamage = 1, abyssLevelEnemyAttackDamageStep = 40, abyssLevelEnemyMoveSpeedRateStep = 10,
        abyssLevelEnemyAttackSpeedRateStep = 10;
    int middleSaveLoadPrice = 100;  // for each relic of a run that is taken up again

    void WeaknessOn();  // tells that the monsters of this room are weaker

protected:
    void Start() override;

private:
    Routine GetAbyssEye();
};

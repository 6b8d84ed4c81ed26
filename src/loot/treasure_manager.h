// The chest of the lobby: its level and the bonus it lends for a run.
#pragma once
#include "core/singleton.h"

class TreasureManager : public Singleton<TreasureManager, Singletons::treasureManager> {
public:
    int ChestLevel = 1, ChestExperience = 0;
    int PlusHP = 0, PlusShield = 0, PlusAttackDamage = 0;
    float PlusShieldRate = 0, PlusMoveSpeedRate = 0, PlusAttackSpeedRate = 0;
    int GoldReward = 500, HourglassReward = 1;  // what its videos give
    void BuffOff();
    void ProlongBuff();                    // by half an hour
    void AddChestExperience();             // one point, for a video
};

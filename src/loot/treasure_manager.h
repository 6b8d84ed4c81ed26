// The chest of the lobby. Every video that the player watches makes it grow; with its level grow the gifts that it offers
// for videos, and from level 4 on it lends the hero its favour for a while.
#pragma once
#include "core/at_fire.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"

class TreasureManager : public Singleton<TreasureManager, Singletons::treasureManager> {
public:
    static constexpr int maxLevel = 8;
    static constexpr int needExperience[maxLevel] = {3, 7, 10, 15, 20, 30, 40, 50};  // in all, to leave each level
    Callbacks<> Change;                                                              // of its level, its experience or its favour

    int ChestLevel = 0, ChestExperience = 0;
    int GoldReward = 0, HourglassReward = 0;  // what its videos give
    void AddChestExperience();                // one point, for a video

    bool HasFavour() const { return favour_.life > 0; }
    void ProlongBuff();              // by half an hour
    float BuffLeft() const;          // seconds
    void BuffOff();                  // before the hero changes; the next frame favours the new one
    int PlusHP = 0, PlusShield = 0;  // as the hero has received them
    float PlusShieldRate = 0;

protected:
    void Create() override;
    void Update() override;

private:
    struct Favour {
        int life = 0, shield = 0;
        float shieldRate = 0;
    };
    struct Level {
        int gold, hourglasses;
        Favour favour;
    };
    static const Level levels[maxLevel + 1];

    void ChestLevelInit();  // takes over what the level gives, and keeps it
    void BuffOn();
    void EndIfOver();

    Favour favour_;
    bool buffOn_ = false;
    AtFire atFire_{this, &TreasureManager::EndIfOver, PlusHP, PlusShield, PlusShieldRate};
};

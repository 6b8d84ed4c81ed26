// The chest of the lobby. Every video that the player watches makes it grow; with its level grow the gifts that it offers
// for videos, and from level 4 on it lends the hero its favour for a while.
#pragma once
#include "core/profile/stored.h"
#include "core/singleton.h"
#include "engine/time/clock.h"

class TreasureManager : public Singleton<TreasureManager, Singletons::treasureManager> {
public:
    struct Gift {
        int gold, hourglasses, life = 0, shield = 0;  // the last three are its favour
        float shieldRate = 0;
    };
    static constexpr int maxLevel = 8;
    static constexpr int needExperience[maxLevel] = {3, 7, 10, 15, 20, 30, 40, 50};  // in all, to leave each level
    Callbacks<> Change;                    // of its level, its experience or its favour

    Stored<int> ChestLevel{"ChestLevel", 0, 0, maxLevel}, ChestExperience{"ChestExperience", 0, 0, needExperience[maxLevel - 1]};
    const Gift& Gifts() const;             // of the present level
    void AddChestExperience();             // a video was watched to its end

    bool HasFavour() const { return Gifts().life > 0; }
    void PurchaseBuff();                   // half an hour more of its favour
    float BuffLeft() const;                // seconds
    void BuffOff();                        // before the hero changes; the next frame favours the new one
    int PlusHP = 0, PlusShield = 0;        // as the hero has received them
    float PlusShieldRate = 0;

protected:
    void Create() override;
    void Update() override;

private:
    void BuffOn();

    Time::WallTime treasureBuffTime_{};    // when the favour ends
    bool buffOn_ = false;
};

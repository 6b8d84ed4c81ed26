// The priest's blessings: bought for the points that a hero wins in the abyss, and lent to him whenever he enters it.
#pragma once
#include "core/at_fire.h"
#include "core/by_kind.h"
#include "core/singleton.h"
#include "heroes/player_type.h"

NAMED_ENUM(BlessType, Attack, HP, Shield)

class PriestManager : public Singleton<PriestManager, Singletons::priestManager> {
public:
    static constexpr int blessMaxLevel = 10;
    static constexpr int blessNeedPoint[blessMaxLevel] = {2, 4, 6, 8, 10, 12, 14, 16, 18, 20};  // to leave each level

    int Level(BlessType type) const;     // of the selected hero
    int Blessing(BlessType type) const;  // what that is worth to him
    void BlessLevelUp(int type);         // one level, if he has the points

    void BlessInit();  // takes the blessing off
    void GetBless();   // grants it, once a run
    bool IsBlessed() const { return isBlessed_; }
    int AttackDamage = 0, PlayerHP = 0, PlayerShield = 0;  // as the hero has received it
    bool Purify = false;                                   // the curse of the abyss was taken off in this run

protected:
    void Create() override;

private:
    void Grant();
    void GrantAgain();

    ByKind<BlessType, ByKind<PlayerType, int>> levels_;
    bool isBlessed_ = false;
    AtFire atFire_{this, &PriestManager::GrantAgain, isBlessed_, AttackDamage, PlayerHP, PlayerShield, Purify};

    CALLS(PriestManager, BlessLevelUp)
};

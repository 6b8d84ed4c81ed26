// What the shaman's book does for the player's relics: it finds new ones, and makes room for bans.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"

class AlterBook : public Singleton<AlterBook, Singletons::alterBook> {
public:
    int goldGachaPrice = 1000;

    void OpenAlterBook();

    bool HasNew() const;  // tells the player if there is nothing left to find
    void GetNewAlterGold();
    void RewardGetNewAlterAD();  // the video was seen to its end

    int NextBanPrice() const;  // 0 when there is room enough
    bool PlusBanCount();
    void GrantBanUpgrade();  // once, to whoever has beaten the dungeon's master

private:
    void Find();

    List<int> banPlusNeedGold{5000,    10000,   30000,   60000,   100000,  200000,  300000,  400000,  500000,  500000,
                              1000000, 1000000, 1000000, 1000000, 1000000, 1000000, 1000000, 1000000, 1000000, 1000000};

    FIELDS(goldGachaPrice, banPlusNeedGold)
};

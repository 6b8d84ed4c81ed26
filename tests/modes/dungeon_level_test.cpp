#include "characters/player.h"
#include "core/profile/infomation.h"
#include "fixture.h"
#include "lobby/achieve_manager.h"
#include "loot/inventory_manager.h"
#include "modes/dungeon_master_manager.h"

namespace {
using enum NeedEssence;

class DungeonLevelTest : public GameTest {
protected:
    static DungeonMasterManager& Master() { return *Singletons::dungeonMasterManager; }
    static int Held(InventoryItemType type) { return Singletons::inventoryManager->GetItemCount(type); }
    static void Own(int each) {
        for (int i = 0; i < 6; ++i)
            Singletons::inventoryManager->SetItem(InventoryItemType(int(InventoryItemType::MonsterEssence1) + i), each);
    }
    static void StartAt(int level, const std::string& needs = "") {
        Store::Secure().Write("DungeonLevel", level);
        Store::Secure().Write("NeedEssences", needs);
        Load("Game");
        Frame();
    }
};
}  // namespace

TEST_F(DungeonLevelTest, RatesFollowTheLevel) {
    struct {
        int level;
        float hp, guard, gold;
        int attack, stones;
    } cases[] = {{1, 1, 0, 1, 0, 0},          {2, 1, 0, 1.02f, 0, 0},       {3, 1, 1, 1.04f, 0, 0}, {7, 1.3f, 2, 1.12f, 0, 0},
                 {20, 2.2f, 4, 1.38f, 1, 10}, {49, 3.7f, 10, 1.96f, 2, 20}, {50, 4, 10, 2, 3, 30}};
    for (auto& expected : cases) {
        SCOPED_TRACE(expected.level);
        DungeonRates rates = DungeonRates::At(expected.level);
        EXPECT_FLOAT_EQ(rates.EnemyHPRate, expected.hp);
        EXPECT_EQ(rates.EnemyShieldRate, expected.guard);
        EXPECT_FLOAT_EQ(rates.GoldRate, expected.gold);
        EXPECT_EQ(rates.EnemyAttackDamage, expected.attack);
        EXPECT_EQ(rates.StoneMax, expected.stones);
    }
}

TEST_F(DungeonLevelTest, EssencesAndGoldRaiseItOnce) {
    StartAt(1);
    Own(4);
    Singletons::infomation->Gold(600);
    for (int slot : {0, 1, 2}) Master().UseEssence(slot);
    EXPECT_EQ(Master().Used(MonsterEssence1), 4) << "all that there was";
    EXPECT_EQ(Held(InventoryItemType::MonsterEssence2), 1) << "no more than was missing";
    Master().DungeonLevelUp();
    EXPECT_EQ(Master().DungeonLevel(), 1) << "one essence is missing";

    Own(4);
    Master().UseEssence(0);
    Master().DungeonLevelUp();
    Master().DungeonLevelUp();
    EXPECT_EQ(Master().DungeonLevel(), 2);
    EXPECT_EQ(Singletons::infomation->Gold(), 100);
    EXPECT_EQ(Master().Used(MonsterEssence1), 0);
    EXPECT_EQ(Store::Secure().Int("DungeonLevel"), 2);
}

TEST_F(DungeonLevelTest, OnlyOneStepDownReturnsTheEssences) {
    for (auto [level, held] : {std::pair(11, 20), std::pair(5, 0)}) {
        StartAt(12, "MonsterEssence1_MonsterEssence2_MonsterEssence3");
        Own(20);
        Master().UseEssence(0);
        Master().DungeonLevelChange(level);
        EXPECT_EQ(Master().DungeonLevel(), level);
        EXPECT_EQ(Held(InventoryItemType::MonsterEssence1), held);
        EXPECT_EQ(Master().BestLevel(), 12);
    }
    Master().DungeonLevelChange(13);
    EXPECT_EQ(Master().DungeonLevel(), 5) << "nobody has been there";
}

TEST_F(DungeonLevelTest, WhatIsAskedForIsMended) {
    for (const char* kept : {"", "Nonsense_MonsterEssence2", "MonsterEssence4_MonsterEssence4_MonsterEssence4",
                             "MonsterEssence1_MonsterEssence2_MonsterEssence3_MonsterEssence4", "Total"}) {
        StartAt(30, kept);
        auto& needs = Master().NeedEssences();
        EXPECT_EQ(std::set<NeedEssence>(needs.begin(), needs.end()).size(), 3u) << kept;
        EXPECT_FALSE(needs.Contains(Total)) << kept;
    }
    StartAt(99);
    EXPECT_EQ(Master().DungeonLevel(), 1);
}

#include "characters/player_move.h"
#include "core/sound/sound_manager.h"
#include "game/small_room.h"
#include "grid/props/popup_stand.h"
#include "loot/balance_alter_manager.h"

class BalanceAltarTest : public SmallRoom {
protected:
    void SetUp() override {
        SmallRoom::SetUp();
        Open({"#####", "#.@.#", "#####"});
    }
    static BalanceAlterManager& Altar() { return *Singletons::balanceAlterManager; }
    static void Take(BalanceAlterType type, bool isBless) {
        Altar().BalanceType = type;
        Random::Choose({isBless ? 1.0f : 0.0f});
        Altar().BalanceAlterOn();
        Random::Choose({});
        Run(6);
    }
};

TEST_F(BalanceAltarTest, TheCoinDecidesOverLifeShieldStrengthAndEnemies) {
    struct Case {
        BalanceAlterType type;
        bool isBless;
        int maxHP, shield, damage;
        float enemies;
    };
    // clang-format off
    for (auto& c : {Case{BalanceAlterType::PlayerHP, true, 3, 0, 0, 1}, {BalanceAlterType::PlayerHP, false, -2, 0, 0, 1},
                    {BalanceAlterType::PlayerShield, true, 0, 5, 0, 1}, {BalanceAlterType::PlayerShield, false, 0, -3, 0, 1},
                    {BalanceAlterType::Damage, true, 0, 0, 10, 1}, {BalanceAlterType::Damage, false, 0, 0, -5, 1},
                    {BalanceAlterType::EnemyHP, true, 0, 0, 0, 0.8f}, {BalanceAlterType::EnemyHP, false, 0, 0, 0, 1.2f}}) {
        SCOPED_TRACE(NameOf(c.type) + (c.isBless ? " blessed" : " cursed"));
        // clang-format on
        Open({"#####", "#.@.#", "#####"});
        Hero().SetShield(4);
        Altar().EnemyHPRate = 1;
        int maxHP = Hero().MaxHP, damage = Hero().AttackDamagePlus;
        Take(c.type, c.isBless);
        EXPECT_EQ(Hero().MaxHP - maxHP, c.maxHP);
        EXPECT_EQ(Hero().Shield() - 4, c.shield);
        EXPECT_EQ(Hero().AttackDamagePlus - damage, c.damage);
        EXPECT_FLOAT_EQ(Altar().EnemyHPRate, c.enemies);
        EXPECT_FALSE(Hero().blessCurseCoin->object().IsOn());
    }
}

TEST_F(BalanceAltarTest, ItsCursesCanKill) {
    Open({"#####", "#.@.#", "#####"}, PlayerType::DarkSwordMan);
    Hero().SetHP(0);
    Hero().SetShield(2);
    Take(BalanceAlterType::PlayerHP, false);
    EXPECT_FALSE(Hero().ExistHP());
    EXPECT_TRUE(Hero().IsDie) << "he doesn't stand there dead";
}

TEST_F(BalanceAltarTest, RelicsAreWonOrLostInPairs) {
    Take(BalanceAlterType::Alter, true);
    EXPECT_EQ(Relics().relics.Count(), 2);
    Relics().AlterOn(AlterType::Fire);
    Open({"#####", "#.@.#", "#####"});
    int before = Relics().relics.Count();
    Take(BalanceAlterType::Alter, false);
    EXPECT_EQ(Relics().relics.Count(), std::max(0, before - 2));
}

// Its arms reach over the cells beside it.
TEST_F(BalanceAltarTest, AUsedOneLooksSoAndOpensNothing) {
    Enter("special/balance");
    auto& altar = *Room().object().GetBelow<PopupStand>();
    auto cell = Singletons::gridManager->GetNode(altar.object().Position());
    for (int x : {-1, 0, 1}) EXPECT_TRUE(cell->GetNode(x, 0)->tile->IsBlockedTile()) << x;
    auto picture = [&] { return altar.object().Get<SpriteRenderer>()->sprite.Name(); };
    const std::string fresh = picture();
    altar.Use(*Hero().thisPlayerMove);
    Run(0.5f);
    EXPECT_TRUE(World::Find("balanceAlterPopup"));
    Altar().BalanceAlterOn();
    EXPECT_NE(picture(), fresh);
    Run(6);
    altar.Use(*Hero().thisPlayerMove);
    Run(0.5f);
    EXPECT_FALSE(World::Find("balanceAlterPopup"));
}

TEST_F(BalanceAltarTest, ARoomsAltarWorksOnce) {
    Take(BalanceAlterType::Damage, true);
    int damage = Hero().AttackDamagePlus;
    Take(BalanceAlterType::Damage, true);
    EXPECT_EQ(Hero().AttackDamagePlus, damage);
}

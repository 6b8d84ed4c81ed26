// What a hero is worth: his numbers under the relics, what a blow costs him, and that setting him up twice changes nothing.
#include "game/small_room.h"
#include "lobby/monster_shop_manager.h"
#include "loot/artifact_manager.h"
#include "modes/arcade_manager.h"

class PlayerTest : public SmallRoom {
protected:
    void SetUp() override {
        SmallRoom::SetUp();
        Open({"###", "#@#", "###"});
        Hero().MaxHP = 10;
        Hero().SetHP(10);
        Hero().AttackDamage = 2;
        Hero().AttackDelayTime = 0.5f;
        Hero().MoveSpeed = 4;
        Hero().ShieldRate = 5;
    }

    static void ForgetRelics() {
        static_cast<RelicState&>(Relics()) = {};
        Relics().PlusMaxHP(0);
    }
};

TEST_F(PlayerTest, HisNumbersHaveBounds) {
    struct Case {
        const char* name;
        std::function<void()> with;
        std::function<float()> number;
        float value;
    };
    auto damage = [] { return float(Hero().GetDamage()); };
    auto hp = [] { return float(Hero().GetMaxHP()); };
    auto delay = [] { return Hero().GetAttackDelay(); };
    auto speed = [] { return Hero().GetMoveSpeed(); };
    auto block = [] { return Hero().GetShieldRate(); };
    const Case cases[] = {
        {"rounded up",
         [] {
             Relics().PlusAttackDamage = 1;
             Relics().AttackDamageRate = 1.5f;
         },
         damage, 5},
        {"at least one", [] { Relics().AttackDamageRate = 0; }, damage, 1},
        {"at most", [] { Relics().PlusAttackDamage = 250000; }, damage, 99999},
        {"nothing under the contract", [] { Relics().ContractOn = true; }, damage, 0},
        {"more on his last leg",
         [] {
             Relics().SetWorking(AlterType::LastLeaf);
             Relics().data.LastLeafHp = 10;
             Relics().data.LastLeafDamageRate = 1.2f;
         },
         damage, 3},
        {"more before a boss",
         [] {
             Singletons::gridManager->isBossMap = true;
             Singletons::artifactManager->stoneBossDamageRate = 0.6f;
         },
         damage, 4},
        {"raised", [] { Relics().PlusMaxHP(3); }, hp, 13},
        {"never gone", [] { Relics().PlusMaxHP(-30); }, hp, 1},
        {"one feather's breadth",
         [] {
             Relics().PlusMaxHP(30);
             Relics().SetWorking(SynergyType::PhoenixFeather);
         },
         hp, 1},
        {"twice as fast", [] { Relics().PlusAttackDelayRate = 2; }, delay, 0.25f},
        {"as fast as can be", [] { Relics().PlusAttackDelayRate = 20; }, delay, 0.1f},
        {"half as fast again",
         [] {
             Relics().Shoes = 0.25f;
             Relics().PlusMoveSpeedRate = 0.25f;
         },
         speed, 6},
        {"no faster", [] { Relics().Shoes = 2; }, speed, 10},
        {"a better shield", [] { Relics().ShieldRate = 20; }, block, 25},
        {"no shield holds for ever", [] { Relics().ShieldRate = 90; }, block, 70},
        {"a short skill", [] { Relics().SkillTimeRate = 0.1f; }, [] { return Hero().GetSkillTime(); }, 0.2f},
        {"a measured thirst", [] { Relics().VampireRate = 14; }, [] { return Hero().GetVampireRate(); }, 10},
    };
    for (auto& [name, with, number, value] : cases) {
        ForgetRelics();
        with();
        EXPECT_FLOAT_EQ(number(), value) << name;
        Singletons::gridManager->isBossMap = false;
    }
}

// He has 10 hit points and a shield of 3; both are asked for 2 less, or more.
TEST_F(PlayerTest, WhatHeLosesAndGains) {
    struct Case {
        const char* name;
        std::function<void()> with;
        int change, hpAfterHP, hpAfterShield, shieldAfterShield;
    };
    auto greed = [] {
        Relics().SetWorking(AlterType::Greed);
        Relics().data.GreedDamagedRate = 2;
    };
    const Case cases[] = {
        {"plain", [] {}, -2, 8, 10, 1},
        {"from behind", [] { Hero().IsBackAttacked = true; }, -1, 8, 10, 1},
        {"from behind, and greedy",
         [greed] {
             Hero().IsBackAttacked = true;
             greed();
         },
         -1, 6, 10, -1},
        {"before the gate opens", [] { Singletons::gameManager->FloorStart.Take(ClosedBy::Curtain); }, -2, 10, 10, 3},
        {"in a rage", [] { Singletons::arcadeManager->IsRageMode = true; }, -1, 10 - 99999, 10 - 99999, 3 - 99999},
        {"with a blood pack", [] { Relics().SetWorking(AlterType::BloodPack); }, 2, 12, 12, 3},
    };
    for (auto& [name, with, change, hpAfterHP, hpAfterShield, shieldAfterShield] : cases) {
        auto prepare = [&] {
            ForgetRelics();
            Hero().IsBackAttacked = false;
            Singletons::gameManager->FloorStart.GiveBackAll();
            Singletons::arcadeManager->IsRageMode = false;
            Hero().MaxHP = 12;
            Hero().SetHP(10);
            Hero().SetShield(3);
            with();
        };
        prepare();
        change < 0 ? Hero().Wound(-change, Vital::Life) : Hero().Strengthen(change, 0);
        EXPECT_EQ(Hero().HP(), hpAfterHP) << name;
        prepare();
        change < 0 ? Hero().Wound(-change, Vital::Shield) : Hero().Strengthen(0, change);
        EXPECT_EQ(Hero().HP(), hpAfterShield) << name;
        EXPECT_EQ(Hero().Shield(), shieldAfterShield) << name;
        Hero().StopRoutines();
    }
}

// A loss of 2 for the blood mage, who then has 10 hit points or bleeds for one more.
TEST_F(PlayerTest, LossesMeetWhatAppliesToThem) {
    Open({"###", "#@#", "###"}, PlayerType::BloodMage);
    enum { Plain, Barrier, Truce };
    struct Case {
        const char* name;
        Loss loss;
        int with, lost, mistakes;
    };
    for (auto& [name, loss, with, lost, mistakes] : {
             Case{"a blow", {.barriers = true, .truce = true, .mistake = true, .bleeds = true}, Plain, 3, 1},
             {"a blow on a barrier", {.barriers = true, .truce = true, .mistake = true, .bleeds = true}, Barrier, 0, 0},
             {"a blow in the truce", {.barriers = true, .truce = true, .mistake = true, .bleeds = true}, Truce, 0, 1},
             {"a trap in the truce", {.barriers = true, .mistake = true, .bleeds = true}, Truce, 3, 1},
             {"a laser on a barrier", {}, Barrier, 2, 0},
         }) {
        Singletons::gameManager->stageMistake = 0;
        Hero().MaxHP = 20;
        Hero().SetShield(0);
        Hero().SetHP(10);
        Hero().glassBarriorObject->Switch(with == Barrier);
        Relics().ContractOn = with == Truce;
        Loss two = loss;
        two.amount = 2;
        Hero().Lose(two);
        EXPECT_EQ(10 - Hero().HP(), lost) << name;
        EXPECT_EQ(Singletons::gameManager->stageMistake, mistakes) << name;
    }
}

// What 2 points of life or of shield are to each of them, from 5 hit points of 9 and a shield of 1.
TEST_F(PlayerTest, GiftsSuitTheHero) {
    struct Case {
        PlayerType hero;
        AlterType relic;
        Gift gift;
        int life, shield, attack;
    };
    using enum AlterType;
    for (auto& [hero, relic, gift, life, shield, attack] : {
             Case{PlayerType::SwordMan, Total, {.life = 2}, 7, 1, 0},
             {PlayerType::SwordMan, Total, {.shield = 2}, 5, 3, 0},
             {PlayerType::DarkSwordMan, Total, {.life = 2}, 0, 3, 0},
             {PlayerType::Berserker, Total, {.shield = 2}, 7, 0, 0},
             {PlayerType::SwordMan, AngelicDevotion, {.life = 2}, 1, 1, 0},
             {PlayerType::SwordMan, AngelicDevotion, {.shield = 2}, 1, 3, 0},
             {PlayerType::SwordMan, DevilPledge, {.shield = 2}, 1, 0, 0},
             {PlayerType::SwordMan, DevilPledge, {.shield = 2, .orAttack = true}, 1, 0, 2},
         }) {
        Open({"###", "#@#", "###"}, hero);
        Relics().ClearBuffDebuff();
        Relics().DevilPledgePlusAttack = 0;
        Hero().MaxHP = 9;
        Hero().SetHP(hero == PlayerType::DarkSwordMan ? 0 : 5);
        Hero().SetShield(1);
        Relics().AlterOn(relic);
        Hero().Gain(gift);
        EXPECT_EQ(Hero().HP(), life) << NameOf(hero) << " with " << NameOf(relic);
        EXPECT_EQ(Hero().Shield(), shield) << NameOf(hero) << " with " << NameOf(relic);
        EXPECT_EQ(Relics().DevilPledgePlusAttack, attack) << NameOf(hero) << " with " << NameOf(relic);
    }
}

TEST_F(PlayerTest, SettingHimUpAgainChangesNothing) {
    auto& profile = *Singletons::infomation;
    PlayerType hero = Hero().playerType;
    profile.playerLevel[hero] = profile.playerPlusLevel[hero] = 5;
    profile.playerUltimateSkill[hero] = 1;
    Singletons::monsterShopManager->purchaseHP = 4;
    const PlayerData& data = Hero().Data();
    for (int times : {1, 2}) {
        Hero().SetHP(3);
        Hero().Init();
        EXPECT_EQ(Hero().AttackDamage, data.AttackDamage + 1) << times;  // levels 3, ultimate -2
        EXPECT_FLOAT_EQ(Hero().ShieldRate, data.ShieldRate + 10) << times;
        EXPECT_EQ(Hero().GetMaxHP(), data.HP + 2 + 4) << times;
        EXPECT_EQ(Hero().HP(), Hero().GetMaxHP()) << times;
    }
}

TEST_F(PlayerTest, NothingOfOneRunStrengthensTheNext) {
    auto worth = [] {
        return std::tuple(Hero().GetDamage(), Hero().GetMaxHP(), Hero().Shield(), Hero().GetShieldRate(), Hero().GetMoveSpeed(),
                          Hero().GetAttackDelay(), Hero().GetVampireRate(), Hero().GetSkillTime(), Hero().Accuracy, Hero().AttackDistance);
    };
    Hero().Init();
    const auto first = worth();
    Hero().AttackDamage += 5;
    Hero().AttackDamagePlus += 5;
    Hero().MaxHP += 5;
    Hero().SetShield(9);
    Hero().ShieldRate += 5;
    Hero().MoveSpeed += 1;
    Hero().VampireRate += 5;
    Hero().AttackDelayTime /= 2;
    Hero().AttackDistance += 2;
    Hero().Init();
    EXPECT_EQ(worth(), first);
}

TEST_F(PlayerTest, HidingEndsWithItsTurnsOrABlow) {
    auto hide = [] {
        Hero().isHide = true;
        Hero().curHideTurn = 2;
        Hero().thisRenderer->Color(Hero().GetHideColor());
    };
    hide();
    Hero().HideTick();
    EXPECT_TRUE(Hero().isHide);
    Hero().HideTick();
    EXPECT_FALSE(Hero().isHide);
    EXPECT_EQ(Hero().thisRenderer->Color().a, 1);
    hide();
    Hero().Reveal();
    EXPECT_FALSE(Hero().isHide);
}

// Those who fight from afar: whom they reach from where, what is announced, what becomes of their shots; and those who
// call, heal or burst.
#include "enemies/enemy_melee.h"
#include "game/small_room.h"

namespace {
template <class Kind>
int InUse(Kind kind) {
    return Singletons::objectPoolManager->InUse(kind).Count();
}
}  // namespace

class RangedTest : public SmallRoom {
protected:
    void OpenHall() { Open({"#########", "#.......#", "#.......#", "#.....@.#", "#.......#", "#########"}); }
};

// Enemy at 2, 2 and the hero elsewhere: does a blow come, and without a step towards him?
TEST_F(RangedTest, WhoShootsNeedsALineAndWhoThrowsOnlyReach) {
    struct Case {
        const char* kind;
        int x, y;
        bool reaches;
    };
    for (auto [kind, x, y, reaches] : {Case{"enemies/dark_mage", 6, 2, true},
                                       {"enemies/dark_mage", 2, 4, true},
                                       {"enemies/dark_mage", 3, 3, false},
                                       {"enemies/red_dark_mage", 4, 4, true},
                                       {"enemies/red_dark_mage", 7, 2, false}}) {
        OpenHall();
        MoveHero(x, y);
        Enemy& enemy = Put(kind, 2, 2);
        enemy.MoveDebuff = true;  // it can't come closer
        EXPECT_EQ(Until([] { return InUse(Particles::AttackWait) > 0; }, 4) < 4, reaches) << kind << " " << x << ", " << y;
        enemy.object().SwitchOff();
        Run(1);
    }
}

TEST_F(RangedTest, AShotFliesAndHurtsWhoeverStaysInItsWay) {
    for (bool stays : {true, false}) {
        OpenHall();
        Enemy& mage = Put("enemies/dark_mage", 2, 2);
        Until([] { return InUse(EnemyProjectiles::EnemyProjectile_DarkBall) > 0; });
        EXPECT_EQ(Hero().HP(), Hero().MaxHP);
        if (!stays) MoveHero(6, 3);
        Until([] { return InUse(EnemyProjectiles::EnemyProjectile_DarkBall) == 0; }, 3);
        EXPECT_EQ(Hero().HP(), Hero().MaxHP - (stays ? mage.Data().attackDamage : 0));
    }
}

TEST_F(RangedTest, ABombFallsWhereItsWarningShowed) {
    for (bool stays : {true, false}) {
        OpenHall();
        MoveHero(4, 3);
        Put("enemies/red_dark_mage", 2, 2);
        Until([] { return InUse(Particles::Alert) > 0; });
        if (!stays) MoveHero(6, 3);
        EXPECT_EQ(InUse(EnemyProjectiles::EnemyProjectile_FireBomb), 1) << "it is seen falling";
        EXPECT_NEAR(Until([] { return InUse(Particles::Alert) == 0; }), 1, 0.1f);
        EXPECT_EQ(Hero().HP(), Hero().MaxHP);
        Run(0.5f);
        EXPECT_EQ(Hero().HP() < Hero().MaxHP, stays);
    }
}

TEST_F(RangedTest, ASummonerCallsThreeTimesInItsLife) {
    OpenHall();
    Hero().IsImmotal.Take(ProtectedBy::Skill);
    Enemy& rich = Put("enemies/eld_rich", 2, 2);
    int calls = 0;
    bool isCalling = false;
    for (int i = 0; i < 60 * 40; ++i) {
        Frame();
        bool calls_now = rich.thisAnimator->Bool("Summon");
        calls += calls_now && !isCalling;
        isCalling = calls_now;
    }
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(Room().enemyList.Count(), 4);
}

TEST_F(RangedTest, AHealerMakesTheOthersWholeAndShieldsThemAll) {
    OpenHall();
    Enemy &healer = Put("enemies/abyss_bringer", 2, 2), &golem = Put("enemies/golem", 1, 4);
    golem.SetHP(1);
    Until([&] { return golem.HP() > 1; });
    EXPECT_EQ(golem.HP(), golem.MaxHP);
    for (Enemy* shielded : {&healer, &golem}) {
        int before = shielded->HP();
        shielded->TakeDamage(5);
        EXPECT_EQ(shielded->HP(), before) << "the first blow breaks on the barrier";
        shielded->TakeDamage(5);
        EXPECT_LT(shielded->HP(), before);
    }
}

TEST_F(RangedTest, ACageBurstsAndIsGone) {
    OpenHall();
    Enemy& cage = Put("enemies/death_cage", 5, 2);
    Until([&] { return !cage.object().IsOn(); });
    EXPECT_EQ(Hero().HP(), Hero().MaxHP - cage.Data().attackDamage);
    EXPECT_FALSE(Cell(5, 2)->tile->character);
    EXPECT_TRUE(Room().enemyList.empty());
}

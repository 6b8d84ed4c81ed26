// Arrows: how far they fly, what ends them, and the strong one that follows the others.
#include "heroes/shooters/player_archer.h"

#include "game/small_room.h"
#include "heroes/projectile.h"

class PlayerArcherTest : public SmallRoom {
protected:
    void OpenRange() {
        Open({"##########", "#@.......#", "##########"}, PlayerType::Archer);
        Hero().Direction(Direction::Right);
        Hero().AttackDistance = 4;
    }
    static Player_Archer& Archer() { return static_cast<Player_Archer&>(Hero()); }
    static void Shoot() { Hero().thisPlayerAttack->OnFire(nullptr); }
    static int Flying(Projectiles kind) { return Singletons::objectPoolManager->InUse(kind).Count(); }

    // The points that the enemies lose to one arrow.
    static std::vector<int> Struck(const std::vector<int>& columns, const std::function<void(Projectile&)>& with = nullptr) {
        std::vector<Ref<Enemy>> enemies;
        for (int x : columns) enemies.push_back(Put("enemies/golem", x, 1));
        for (auto& enemy : enemies) {
            enemy->ShieldRate = 0;
            enemy->SetHP(50);
        }
        Shoot();
        if (with) with(*Singletons::objectPoolManager->InUse(Projectiles::Projectile_Arrow)[0]->Get<Projectile>());
        Run(1);
        std::vector<int> lost;
        for (auto& enemy : enemies) {
            lost.push_back(50 - enemy->HP());
            enemy->object().SwitchOff();
        }
        EXPECT_EQ(Flying(Projectiles::Projectile_Arrow), 0) << "it is back in its pool";
        return lost;
    }
};

TEST_F(PlayerArcherTest, AnArrowHasAReachAndStopsInTheFirst) {
    OpenRange();
    using Lost = std::vector<int>;
    int damage = Hero().GetDamage();
    EXPECT_EQ(Struck({2, 3}), (Lost{damage, 0})) << "also at close quarters";
    EXPECT_EQ(Struck({5}), Lost{damage});
    EXPECT_EQ(Struck({7}), Lost{0}) << "too far";
    auto pierces = [](Projectile& arrow) {
        arrow.isPierce = true;
        arrow.pierceMaxCount = 1;
    };
    EXPECT_EQ(Struck({2, 3, 4}, pierces), (Lost{damage, damage, 0}));
}

TEST_F(PlayerArcherTest, EveryFewShotsAStrongArrowFliesFar) {
    OpenRange();
    Enemy& golem = Put("enemies/golem", 8, 1);
    golem.ShieldRate = 0;
    golem.SetHP(50);
    for (int shot = 1; shot < Archer().SkillProjectilesCount; ++shot) Shoot();
    EXPECT_EQ(Flying(Projectiles::Projectile_MagicArrow), 0);
    Shoot();
    EXPECT_EQ(Flying(Projectiles::Projectile_MagicArrow), 1);
    Run(1);
    EXPECT_EQ(50 - golem.HP(), 2 * Hero().GetDamage());
    EXPECT_EQ(Archer().AttackCount, 0);
}

TEST_F(PlayerArcherTest, HeShootsAsLongAsAPressIsHeld) {
    OpenRange();
    Input::PressKey("D");
    Run(0.4f);
    EXPECT_EQ(Hero().thisAnimator->State(), "Attack");
    Run(1.5f);  // the fifth begins a new count
    int shots = Archer().AttackCount;
    EXPECT_GE(shots, 2);
    Input::ReleaseKey("D");
    Run(Hero().GetAttackDelay());
    shots = Archer().AttackCount;
    Run(1);
    EXPECT_EQ(Archer().AttackCount, shots);
    EXPECT_EQ(Hero().ThisNode->x, 1) << "and doesn't step";
}

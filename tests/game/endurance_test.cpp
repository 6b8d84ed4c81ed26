// Nobody gets stuck, whatever is done to them and whenever: enemies strike again, and heroes can act.
#include "core/snake_case.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "engine/content/blueprint.h"
#include "game/small_room.h"

class EnduranceTest : public SmallRoom {
protected:
    static constexpr int life = 100000;

    void OpenHall(PlayerType hero = PlayerType::SwordMan) {
        Singletons::objectPoolManager->PushAll();
        Open({"########", "#......#", "#......#", "#.==...#", "#..,.@.#", "########"}, hero);
    }
    static List<Ref<Enemy>> Enemies() {
        List<Ref<Enemy>> all = Room().enemyList;
        for (auto& ghost : Room().ghostList) all.push_back(ghost);
        return all;
    }
    static void HoldOrPush(Enemy& enemy) {
        if (!enemy.ExistHP() || !enemy.ThisNode) return;
        float seconds = Random::Range(0.2f, 1.5f);
        switch (Random::Range(0, 5)) {
            case 0: return enemy.TurnToStone(seconds);
            case 1: return enemy.Daze(seconds);
            case 2: return enemy.TakeDamage(1);
            case 3:
                if (enemy.IsFrozenable()) enemy.Freeze(seconds);
                return;
            default:
                auto beside = enemy.ThisNode->GetNode(
                    Random::Pick(List<Direction>{Direction::Up, Direction::Down, Direction::Left, Direction::Right}));
                if (beside && beside->tile->IsFloorTileEnemy()) enemy.ForceMove(beside);
        }
    }
    // The hero stands now here, now there. Tells whether anything has hurt him.
    static bool Stand(float seconds, const std::function<void()>& meanwhile = nullptr) {
        constexpr float stay = 12;
        bool isStruck = false;
        Hero().MaxHP = life;
        for (float left = seconds, here = stay; left > 0; left -= 0.5f, here -= 0.5f) {
            Hero().SetHP(life);
            Run(0.5f);
            isStruck |= Hero().HP() < life;
            if (meanwhile) meanwhile();
            if (here > 0 || Hero().Stone) continue;
            here = stay;
            if (auto place = Room().AnyCell(&Tile::IsFloorTileEnemy)) MoveHero(place->x, place->y);
        }
        return isStruck;
    }
    static void ExpectToFightOn(const std::string& who) {
        Stand(20, [] {
            for (auto& enemy : Enemies())
                if (enemy) HoldOrPush(*enemy);
        });
        EXPECT_TRUE(Enemies().empty() || Stand(50)) << who << " only stands there";
    }
};

TEST_F(EnduranceTest, EnemiesFightOnAfterwards) {
    using enum MonsterType;
    for (MonsterType kind : KindsOf<MonsterType>()) {
        std::string name = "enemies/" + SnakeCase(NameOf(kind));
        bool isHarmless = IsOneOf(kind, ChildTreant, WillOfVoid, AbyssBringer, ScaryCrow, XmasTree);
        if (isHarmless || !Blueprint::Exists(name)) continue;
        OpenHall();
        Put(name.c_str(), 3, 4).SetHP(life);
        ExpectToFightOn(name);
    }
}

TEST_F(EnduranceTest, BossesFightOnAfterwards) {
    for (auto& name : BossRooms()) {
        Singletons::objectPoolManager->PushAll();
        Enter(name);
        for (auto& enemy : Enemies()) enemy->SetHP(life);
        ExpectToFightOn(name);
    }
}

// He swipes and charges as he likes, in the middle of a fight. Once it is over, he is free to go.
TEST_F(EnduranceTest, HeroesCanActAfterwards) {
    constexpr const char* keys[] = {"W", "A", "S", "D"};
    auto press = [&](const char* key, float seconds) {
        Input::PressKey(key);
        Run(seconds);
        Input::ReleaseKey(key);
        Run(0.3f);
    };
    for (PlayerType hero : KindsOf<PlayerType>()) {
        Singletons::infomation->playerLevel[hero] = 5;
        OpenHall(hero);
        for (const char* enemy : {"enemies/royal_knight", "enemies/royal_wizard", "enemies/frog"}) {
            auto place = Room().AnyCell(&Tile::IsSpawnTile);
            Put(enemy, place->x, place->y).SetHP(life);
        }
        for (int i = 0; i < 20; ++i) {
            Hero().Refill();
            press(keys[Random::Range(0, 4)], Random::Pick(List<float>{0.1f, 0.1f, 1.2f, 2.2f}));
        }
        for (auto& enemy : Enemies()) enemy->Kill();
        Run(12);
        EXPECT_TRUE(Hero().isAttackable && Hero().isMoveable && !Hero().skillOn && !Hero().IsImmotal) << NameOf(hero);
        auto before = Hero().ThisNode;
        for (const char* key : keys)
            if (Hero().ThisNode == before) press(key, 0.1f);
        EXPECT_NE(Hero().ThisNode, before) << NameOf(hero) << " can't walk";
    }
}

// Companions: they come along, stand in nobody's way, and do what their lines say.
#include "enemies/enemy_attack.h"
#include "game/small_room.h"
#include "grid/objects/door.h"
#include "heroes/player_attack.h"
#include "loot/pet.h"

#include <glm/geometric.hpp>

class PetsTest : public SmallRoom {
protected:
    void SetUp() override {
        SmallRoom::SetUp();
        Open({"########", "#......#", "#.@....#", "#......#", "########"});
    }
    static Pet& Take(PetType kind) {
        Singletons::gameManager->SwitchPet(kind);
        return *Singletons::gameManager->CurPet();
    }
};

TEST_F(PetsTest, ItFollowsAndTakesNoCell) {
    Pet& pet = Take(PetType::Chiken);
    auto away = [&] { return glm::distance(pet.object().Position(), Hero().object().Position()); };
    MoveHero(6, 3);
    EXPECT_GT(away(), 3);
    Until([&] { return away() < 0.7f; });
    EXPECT_LT(away(), 0.7f);
    for (int x = 1; x <= 6; ++x) EXPECT_EQ(bool(Cell(x, 3)->tile->character), x == 6);
}

TEST_F(PetsTest, SomeStrikeAlong) {
    struct Strike {
        PetType pet;
        int struck, other;  // what they lose, of a hero who strikes for 10
    };
    Enemy &struck = Put("enemies/golem", 3, 2), &other = Put("enemies/golem", 6, 1);
    // clang-format off
    for (auto [pet, lost, lostByOther] : {Strike{PetType::Crow, 3, 0}, {PetType::Falcon, 10, 0}, {PetType::RedDragon, 20, 0},
                                          {PetType::BlackDragon, 5, 5}, {PetType::Skull, 0, 0}}) {
        Take(pet);
        // clang-format on
        struck.SetHP(100);
        other.SetHP(100);
        int damage = Hero().GetDamage();
        for (int tries = 0; tries < 2000 && struck.HP() == 100; ++tries) Singletons::gameManager->CurPet()->Attack(&struck);
        auto part = [damage](int ofTen) { return (ofTen * damage + 9) / 10; };
        EXPECT_EQ(100 - struck.HP(), part(lost)) << NameOf(pet);
        EXPECT_EQ(100 - other.HP(), part(lostByOther)) << NameOf(pet);
    }
}

TEST_F(PetsTest, AStreakEndsWithAScratch) {
    Pet& crown = Take(PetType::Crown);
    for (int i = 0; i < 9; ++i) crown.DestoryEnemy();
    crown.Damaged();
    for (int i = 0; i < 10; ++i) crown.DestoryEnemy();
    EXPECT_EQ(crown.gifts.PlusShieldRate, 2);
    float before = Hero().GetShieldRate();
    Singletons::gameManager->SwitchPet(PetType::Total);
    EXPECT_EQ(Hero().GetShieldRate(), before - 2);
    Take(PetType::Crown);
    EXPECT_EQ(crown.gifts.PlusShieldRate, 0) << "a new start";
}

TEST_F(PetsTest, TheEmberLightsTheWay) {
    Take(PetType::FireSeed);
    Run(1);
    float lit = Hero().lightTransform->Scale().x;
    Singletons::gameManager->SwitchPet(PetType::Total);
    Run(1);
    EXPECT_NEAR(lit, Hero().lightTransform->Scale().x * 1.2f, 0.01f);

    Take(PetType::FireSeed);
    Load("Game");  // where it wakes before the hero
    Run(3);
    EXPECT_NEAR(lit, Hero().lightTransform->Scale().x, 0.01f);
}

/*
 * Checks the conversions between enum values and names, and that enums which divide up or mirror
 * another one agree with it. Namesakes() turns the values of several enums into their namesakes in
 * one target enum and reports those without any; Different() counts the distinct results. Together
 * they show gaps and repeats.
 */
#include "core/texts/text_id.h"
#include "enemies/monster_type.h"
#include "heroes/player_type.h"
#include "lobby/book_sections.h"
#include "lobby/roster/hero_classes.h"
#include "lobby/pet_grades.h"
#include "loot/pet_type.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

namespace {
// How many values below `Total` find their namesake; names the ones that don't.
template <class To, class... From>
std::vector<To> Namesakes() {
    std::vector<To> found;
    auto add = [&]<class F>(F) {
        for (F value : ValuesOf<F>()) {
            if (NameOf(value) == "Total") continue;
            auto same = Convert<To>(value);
            // ADD_FAILURE doesn't stop the test, so one run reports each missing name.
            same ? found.push_back(*same) : void(ADD_FAILURE() << NameOf(value));
        }
    };
    (add(From{}), ...);
    return found;
}
template <class T>
size_t Different(const std::vector<T>& values) {
    return std::set<T>(values.begin(), values.end()).size();
}
}  // namespace

TEST(KindsTest, NamesBothWays) {
    EXPECT_EQ(NameOf(PlayerType::Theif), "Theif");
    EXPECT_EQ(Parse<PlayerType>("DarkStalker"), PlayerType::DarkStalker);
    // Names must match the enum's own spelling exactly; anything else gives nullopt, or the
    // fallback where one is passed.
    EXPECT_EQ(Parse<PlayerType>("Thief"), std::nullopt);
    EXPECT_EQ(Parse("", PlayerType::SwordMan), PlayerType::SwordMan);
    EXPECT_EQ(NameOf(PlayerType(99)), "");
    EXPECT_EQ(Convert<PlayerType>(SpecialPlayerType::Quby), PlayerType::Quby);
    EXPECT_EQ(Convert<SpecialPlayerType>(PlayerType::SwordMan), std::nullopt);
    EXPECT_EQ(TextId(AlterType::GorgonTooth, "_Info"), "AlterType_GorgonTooth_Info");
}

// Saved games hold them.
TEST(KindsTest, SetsOfRelicsAreWords) {
    EXPECT_EQ(AlterWord(AlterType::RedEye), 0);
    // RedEye has bit 30 of word 0, BlueEye bit 0 of word 1, and Reflux bit 13 (8192) of the last
    // word. A relic that changed its place would be read from a saved set as another one.
    EXPECT_EQ(AlterBit(AlterType::RedEye), 1 << 30);
    EXPECT_EQ(AlterWord(AlterType::BlueEye), 1);
    EXPECT_EQ(AlterBit(AlterType::BlueEye), 1);
    EXPECT_EQ(AlterWord(AlterType::Reflux), alterWordCount - 1);
    EXPECT_EQ(AlterBit(AlterType::Reflux), 8192);
    // Here the numbers must agree as well as the names, because one enum's value may stand for the
    // other's.
    for (auto kept : ValuesOf<SynergyAlterOnType>())
        if (kept != SynergyAlterOnType::Total) EXPECT_EQ(int(*Convert<SynergyType>(kept)), int(kept));
}

TEST(KindsTest, EveryHeroHasOneClassAndEveryPetOneGrade) {
    auto heroes = Namesakes<PlayerType, NormalPlayerType, SpecialPlayerType, WeeklyRewardPlayerType>();
    EXPECT_EQ(heroes.size(), size_t(PlayerType::Total));
    // As many heroes as Total, and no two alike, means that each is in exactly one class.
    EXPECT_EQ(Different(heroes), heroes.size());
    auto pets = Namesakes<PetType, PetGrade1Type, PetGrade2Type, PetGrade3Type, PetGrade4Type>();
    EXPECT_EQ(pets.size(), size_t(PetType::Total));
    EXPECT_EQ(Different(pets), pets.size());
}

TEST(KindsTest, TheMonsterBookNamesMonsters) {
    // The result is dropped on purpose: the failures added inside Namesakes() are the check.
    Namesakes<MonsterType, Stage1_Monster, Stage2_Monster, Stage3_Monster, Stage4_Monster, Stage5_Monster, Stage6_Monster, Stage7_Monster,
              Stage8_Monster, Stage9_Monster, Arcade_Monster>();
    Namesakes<AlterType, ShuffleBanAlterType>();
}

#include "relics/synergy_recipes.h"

namespace {
using enum AlterType;

// The relics that forming the synergy uses up, when exactly these are held.
std::string Uses(SynergyType synergy, List<AlterType> held) {
    auto used = RecipeOf(synergy).Match([&](AlterType relic) { return int(std::ranges::count(held, relic)); });
    if (!used) return "no";
    std::string names;
    for (AlterType relic : *used) names += NameOf(relic) + " ";
    return names;
}
}  // namespace

TEST(SynergyRecipesTest, ACardStandsInForOneRelic) {
    EXPECT_EQ(Uses(SynergyType::PurpleNova, {IceNova, Nova, AceCard}), "Nova IceNova ");
    EXPECT_EQ(Uses(SynergyType::PurpleNova, {IceNova, AceCard}), "IceNova AceCard ");
    EXPECT_EQ(Uses(SynergyType::PurpleNova, {AceCard}), "no");
    EXPECT_EQ(Uses(SynergyType::PurpleNova, {Nova, JokerCard}), "no");
    EXPECT_EQ(Uses(SynergyType::MasterKey, {JokerCard, BronzeKeyRing, BrokenKey}), "BrokenKey JokerCard BronzeKeyRing ");
    EXPECT_EQ(Uses(SynergyType::PurpleEye, {JokerCard, Torch, RedEye}), "RedEye Torch JokerCard ");
    EXPECT_EQ(Uses(SynergyType::Icelord, {Icicle, ReverseIcicle, JokerCard, AceCard}), "no");
    EXPECT_EQ(Uses(SynergyType::WhiteCard, {AceCard, AceCard}), "no");
}

TEST(SynergyRecipesTest, SpecialRecipes) {
    EXPECT_EQ(Uses(SynergyType::VeryThumbsUp, {ThumbsUp}), "no");
    EXPECT_EQ(Uses(SynergyType::VeryThumbsUp, {ThumbsUp, ThumbsUp}), "ThumbsUp ThumbsUp ");
    EXPECT_EQ(Uses(SynergyType::Squandering, {GoldBomb}), "no");
    EXPECT_EQ(Uses(SynergyType::Squandering, {GoldBomb, Alchemy}), "GoldBomb ");
    EXPECT_EQ(Uses(SynergyType::AthenaShield, {AceCard}), "AceCard ");
    EXPECT_EQ(Uses(SynergyType::TrinitySword, {}), "");
    EXPECT_EQ(Uses(SynergyType::Buffet, {}), "no");
    EXPECT_EQ(Uses(SynergyType::RevengeIncarnation, {}), "no");
}

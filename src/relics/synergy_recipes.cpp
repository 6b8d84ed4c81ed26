#include "relics/synergy_recipes.h"

#include <map>

namespace {
using enum AlterType;
using Where = SynergyRecipe::Where;

SynergyRecipe Kept(List<AlterType> relics) { return {.relics = std::move(relics)}; }
SynergyRecipe Pair(AlterType first, AlterType second, Where where = Where::Everywhere) {
    return {.relics = {first, second}, .card = AceCard, .where = where};
}
SynergyRecipe Triple(AlterType first, AlterType second, AlterType third, Where where = Where::Everywhere) {
    return {.relics = {first, second, third}, .card = JokerCard, .cardTakesThePlace = true, .where = where};
}

const std::map<SynergyType, SynergyRecipe> recipes = {
    {SynergyType::Icelord, Kept({Icicle, ReverseIcicle, SnowFlower})},
    {SynergyType::SewerDemonKing, Kept({Bucket, CondensedBead})},
    {SynergyType::SuperPlus, Kept({Slugs, CrossBomb})},
    {SynergyType::SuperX, Kept({SlugsX, CrossBombX})},
    {SynergyType::PurpleNova, Pair(Nova, IceNova)},
    {SynergyType::PurpleHeart, Kept({Heart, ColdHeart, BrokenHeart})},
    {SynergyType::Squandering, {.relics = {GoldBomb}, .oneOf = {GoldenBoots, MaidasHand, Alchemy}}},
    {SynergyType::Execution, Pair(Reverse, ThumbsUp, Where::NotWithShackles)},
    {SynergyType::PurpleEye, {.relics = {RedEye, BlueEye, Torch}, .card = JokerCard}},
    {SynergyType::MasterKey, Triple(BrokenKey, GoldenKey, BronzeKeyRing, Where::NotInArcade)},
    {SynergyType::VeryThumbsUp, Pair(ThumbsUp, ThumbsUp)},
    {SynergyType::LuckyPelago, Pair(Gold, Dice)},
    {SynergyType::FireSword, Pair(Attack, Fire)},
    {SynergyType::IceSword, Pair(Attack, Icicle)},
    {SynergyType::StaticSword, Pair(Attack, Static)},
    {SynergyType::TrinitySword, {.synergies = {SynergyType::FireSword, SynergyType::IceSword, SynergyType::StaticSword}}},
    {SynergyType::SilverWare, Kept({Spoon, Fork})},
    {SynergyType::AdvancedNinja, Kept({Cloud, Shuriken})},
    {SynergyType::PhoenixFeather, Triple(BurningHeart, Feather, BirdFeather)},
    {SynergyType::InsurancePolicy, Pair(Charm, Contract, Where::NotWithShackles)},
    {SynergyType::MedusaFace, Pair(Poison, GorgonTooth)},
    {SynergyType::AthenaShield, {.relics = {Shield}, .card = AceCard, .synergies = {SynergyType::MedusaFace}}},
    {SynergyType::SoulShield, Pair(Shield, SoulPiece)},
    {SynergyType::Propolis, Pair(Shield, BeeAttack)},
    {SynergyType::MirrorShield, Pair(Shield, Glass)},
    {SynergyType::Revenge, Triple(Charm, BloodstainedDagger, Obsession)},
    {SynergyType::DivineSmite, Pair(ToyHammer, Cross)},
    {SynergyType::JavelinBombSpear, Pair(Dynamite, JavelinSpear)},
    {SynergyType::SoulExplosion, Pair(SoulPiece, SoulCage)},
    {SynergyType::SpiritHandAxe, Pair(GhostSword, HandAxe)},
    {SynergyType::GrowthPromotion, Pair(PetAbyssPlant, HolySeed)},
    {SynergyType::WhiteCard, {.relics = {JokerCard, AceCard}}},
    {SynergyType::SlimeExplosion, Pair(BombWick, Jelly)},
    {SynergyType::EternalTorch, Pair(SpiritTorch, AbyssTorch)},
};
}  // namespace

const SynergyRecipe& RecipeOf(SynergyType synergy) {
    static const SynergyRecipe none;
    auto found = recipes.find(synergy);
    return found == recipes.end() ? none : found->second;
}

std::optional<List<AlterType>> SynergyRecipe::Match(const std::function<int(AlterType)>& copies) const {
    if (relics.empty() && synergies.empty()) return std::nullopt;
    List<AlterType> used;
    std::optional<size_t> missing;
    for (AlterType relic : relics) {
        if (copies(relic) > std::count(used.begin(), used.end(), relic)) {
            used.push_back(relic);
        } else {
            if (missing) return std::nullopt;
            missing = used.size();
        }
    }
    if (missing) {
        if (card == AlterType::Total || copies(card) == 0) return std::nullopt;
        used.insert(cardTakesThePlace ? used.begin() + long(*missing) : used.end(), card);
    }
    if (!oneOf.empty() && std::none_of(oneOf.begin(), oneOf.end(), copies)) return std::nullopt;
    return used;
}

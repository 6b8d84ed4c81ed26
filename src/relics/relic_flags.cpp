#include "relics/relic_flags.h"

#include <map>

namespace {
// Most flags bear the name of their relic or synergy.
#define RELIC(Name) {AlterType::Name, &RelicEffects::Is##Name}
#define SYNERGY(Name) {SynergyType::Name, &RelicEffects::Is##Name}

const std::map<AlterType, RelicFlag> relicFlags = {
    RELIC(Fire), RELIC(Time), RELIC(Glass), RELIC(Poison), RELIC(Boots), RELIC(StoneBoots), RELIC(BrokenArrow),
    RELIC(Charm), RELIC(Pocket), RELIC(Halo), RELIC(Dice), RELIC(Thorn), RELIC(Bead),
    {AlterType::BronzeKeyRing, &RelicEffects::IsKeyRing}, RELIC(GoldenKey), RELIC(BeeAttack), RELIC(Decimal),
    RELIC(Perfume), RELIC(RedEye), RELIC(BlueEye), RELIC(Torch), RELIC(TargetA), RELIC(TargetB), RELIC(Nova),
    RELIC(IceNova), RELIC(Claw), RELIC(Hammer), RELIC(Anvil), RELIC(Sponge), RELIC(Dishcloth), RELIC(Feather),
    RELIC(ThumbsUp), RELIC(BrokenKey), RELIC(Jelly), RELIC(Heater), RELIC(VendingMachine), RELIC(Slugs),
    RELIC(Sunflower), RELIC(Boomerang), RELIC(Cross), RELIC(BloodstainedDagger), RELIC(CondensedBead), RELIC(Bucket),
    RELIC(Icicle), RELIC(ReverseIcicle), RELIC(HeartDice), RELIC(Mushroom), RELIC(SlugsX), RELIC(HolyShield),
    RELIC(SnowFlower), RELIC(FruitBasket), RELIC(AntiSlip), RELIC(Dynamite), RELIC(Candle), RELIC(BlackLightSword),
    RELIC(HolyWater), RELIC(Regenerator), RELIC(Fork), RELIC(BreathOfTheSpirit), RELIC(EyePatch), RELIC(LastLeaf),
    RELIC(BrokenMirror), {AlterType::CatClaws, &RelicEffects::IsCatClaw},
    {AlterType::CheetahClaws, &RelicEffects::IsCheetahClaw}, RELIC(ThreeLeafClover), RELIC(FourLeafClover),
    RELIC(Binary), RELIC(AncientShield), RELIC(Barrier), RELIC(BloodPack), RELIC(HandAxe), RELIC(GhoulMask),
    RELIC(SkelletonMask), RELIC(GhostSword), RELIC(CrossBomb), RELIC(CrossBombX), RELIC(SoulPiece),
    RELIC(BirdFeather), RELIC(SoulCage), RELIC(BurningHeart), RELIC(BurningIce), RELIC(Supersaturation),
    {AlterType::GorgonTooth, &RelicEffects::IsGorgonToooth}, RELIC(Bigbang), RELIC(GoldBomb), RELIC(GoblinClub),
    RELIC(Shackles), RELIC(NormalDamagePlus), RELIC(BossDamagePlus), RELIC(PetAbyssPlant), RELIC(Magnet),
    RELIC(Lightning), RELIC(Ice), RELIC(GoldenFox), RELIC(MaidasHand), RELIC(GoldenBoots), RELIC(Alchemy),
    RELIC(Heart), RELIC(ColdHeart), RELIC(BrokenHeart), RELIC(BloodyCoin), RELIC(Meteor), RELIC(Reverse),
    RELIC(Stardust), RELIC(Cloud), RELIC(SurpriseBox), RELIC(StarPowder), RELIC(NatureForce), RELIC(GlassCloak),
    RELIC(VoodooDoll), RELIC(Obsession), RELIC(Fortress), RELIC(Spoon), RELIC(GlassBook), RELIC(AncientBook),
    RELIC(Prayer), RELIC(Greed), RELIC(BombWick), RELIC(GhostCloak), RELIC(Shuriken), RELIC(HolySeed),
    RELIC(CursedChest), RELIC(PalmLeafFan), RELIC(DevilPledge), RELIC(StardustCloak), RELIC(AngelicDevotion),
    RELIC(ToyHammer), RELIC(SmallSaw), RELIC(AbyssMushroom), RELIC(CreditCard), RELIC(Contract), RELIC(Satellite),
    RELIC(Static), RELIC(NatureLove), RELIC(PunchingBag), RELIC(BrokenHourglass), RELIC(JavelinSpear),
    RELIC(JokerCard), RELIC(AceCard), RELIC(JointResponsibility), RELIC(Laser), RELIC(InclinedScale), RELIC(GodHand),
    RELIC(PoisonBead), RELIC(SpiritTorch), RELIC(AbyssTorch), RELIC(SecondShadow), RELIC(ValhallaFlag),
    RELIC(Reflux)};

const std::map<SynergyType, RelicFlag> synergyFlags = {
    SYNERGY(Icelord), SYNERGY(SewerDemonKing), SYNERGY(SuperPlus), SYNERGY(SuperX), SYNERGY(PurpleNova),
    SYNERGY(PurpleHeart), SYNERGY(Squandering), SYNERGY(Execution), SYNERGY(PurpleEye), SYNERGY(MasterKey),
    SYNERGY(VeryThumbsUp), SYNERGY(LuckyPelago), SYNERGY(FireSword), SYNERGY(IceSword), SYNERGY(StaticSword),
    SYNERGY(TrinitySword), SYNERGY(SilverWare), SYNERGY(AdvancedNinja), SYNERGY(PhoenixFeather),
    SYNERGY(InsurancePolicy), SYNERGY(MedusaFace), SYNERGY(AthenaShield), SYNERGY(SoulShield), SYNERGY(Propolis),
    SYNERGY(MirrorShield), SYNERGY(Buffet), SYNERGY(Revenge), SYNERGY(RevengeIncarnation), SYNERGY(DivineSmite),
    SYNERGY(JavelinBombSpear), SYNERGY(SoulExplosion), SYNERGY(SpiritHandAxe), SYNERGY(GrowthPromotion),
    SYNERGY(SlimeExplosion), SYNERGY(EternalTorch)};

template <class Kind>
RelicFlag Find(const std::map<Kind, RelicFlag>& flags, Kind kind) {
    auto found = flags.find(kind);
    return found == flags.end() ? nullptr : found->second;
}
}  // namespace

RelicFlag FlagOf(AlterType relic) { return Find(relicFlags, relic); }
RelicFlag FlagOf(SynergyType synergy) { return Find(synergyFlags, synergy); }

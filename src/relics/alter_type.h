// The relics.
#pragma once
#include "engine/base/named_enum.h"
#include "engine/base/one_of.h"

// `Total` stands for no relic. Saved games hold these numbers: new ones come last.
NAMED_ENUM(AlterType, Move, Attack, Lightning, Ice, Fire, Vampire, Gold, Heart, ColdHeart, Reverse, Glass, Poison, Time, Boots, StoneBoots,
           BrokenArrow, Charm, Pocket, Halo, Dice, Shuffle, Thorn, Box, Bead, BronzeKeyRing, BeeAttack, Rock, Cloud, Decimal, Perfume,
           RedEye, BlueEye, Torch, TargetA, TargetB, Nova, IceNova, Claw, Hammer, Anvil, Sponge, Feather, ThumbsUp, BrokenKey, Jelly, Whip,
           Heater, VendingMachine, Slugs, Sunflower, FriedChicken, Boomerang, Cudgel, Cross, BloodstainedDagger, Peanut, CondensedBead,
           Bucket, Icicle, ReverseIcicle, HeartDice, Mushroom, SlugsX, Spear, Shield, HolyShield, ThornShield, Milk, BrokenHeart,
           SnowFlower, FruitBasket, AntiSlip, ThickMeat, Dynamite, Candle, BlackLightSword, Regenerator, HolyWater, EyePatch, FriedEgg,
           Fork, BreathOfTheSpirit, GoldenKey, LastLeaf, Dishcloth, BrokenMirror, CatClaws, CheetahClaws, ThreeLeafClover, FourLeafClover,
           Binary, AncientShield, Barrier, BloodPack, GhoulMask, SkelletonMask, GhostSword, HandAxe, CrossBomb, CrossBombX, SoulPiece,
           BirdFeather, SoulCage, BurningHeart, BurningIce, Supersaturation, GorgonTooth, Bigbang, GoldBomb, GoblinClub, NormalDamagePlus,
           BossDamagePlus, Shackles, PetAbyssPlant, Magnet, GoldenFox, MaidasHand, GoldenBoots, Alchemy, BloodyCoin, Meteor, Stardust,
           SurpriseBox, BluePotion, RainbowQuestionmark, StarPowder, NatureForce, GlassCloak, VoodooDoll, Obsession, Fortress, Spoon,
           GlassBook, AncientBook, Prayer, Greed, BombWick, GhostCloak, Shuriken, HolySeed, CursedChest, PalmLeafFan, DevilPledge,
           StardustCloak, AngelicDevotion, ToyHammer, SmallSaw, AbyssMushroom, CreditCard, Contract, Satellite, Static, NatureLove,
           PunchingBag, BrokenHourglass, DeliveryServices, JavelinSpear, JokerCard, AceCard, JointResponsibility, Laser, InclinedScale,
           GodHand, PoisonBead, SpiritTorch, AbyssTorch, SecondShadow, ValhallaFlag, Reflux, Total)
static_assert(int(AlterType::Reflux) == 168);

// Relics that a shuffle never deals.
NAMED_ENUM(ShuffleBanAlterType, Shuffle, RainbowQuestionmark, DeliveryServices, AngelicDevotion, Total)

// Saved sets of relics are words of 31 bits: relic i is bit i mod 31 of word i / 31.
inline constexpr int alterWordBits = 31;
inline constexpr int alterWordCount = (int(AlterType::Total) + alterWordBits - 1) / alterWordBits;

constexpr int AlterWord(AlterType alter) { return int(alter) / alterWordBits; }
constexpr int AlterBit(AlterType alter) { return 1 << int(alter) % alterWordBits; }

// Relics of which each copy adds its effect again. The others are either held or not.
constexpr bool Stacks(AlterType alter) {
    using enum AlterType;
    return IsOneOf(alter, Move, Attack, Vampire, Gold, Shuffle, Box, Rock, Whip, FriedChicken, Cudgel, Peanut, Spear, Shield, ThornShield,
                   Milk, ThickMeat, FriedEgg, BluePotion, RainbowQuestionmark, DeliveryServices);
}

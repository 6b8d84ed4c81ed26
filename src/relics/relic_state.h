// What relics and synergies have changed in the present run. Much of the game reads it on every step and blow.
#pragma once
#include <algorithm>

#include "engine/base/list.h"
#include "engine/base/ref.h"
#include "engine/base/shared.h"
#include "grid/room_counts.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

class Enemy;
class Map;
class Object;
class SecondShadow;

// A copy of a relic in the hero's hands.
struct HeldRelic {
    AlterType kind = AlterType::Total;
    bool works = true;                     // a second copy of most relics does nothing
    bool rainbow = false;                  // its place is dealt anew in every new room
    int life = 0;                          // room for it that it gave the hero, below 0 what it took
};
struct HeldSynergy {
    SynergyType kind = SynergyType::Total;
    bool byCard = false;                   // granted by the white card: it needs no recipe
    int life = 0;                          // as above
};

// What relics add up to in a run.
struct RelicSums {
    float Shoes = 0, LightScale = 1, PlusMoveSpeedRate = 0, AttackDamageRate = 1, AttackLeft = 1, PlusAttackDelayRate = 1,
        SkillTimeRate = 1, VampireRate = 0, GoldPlusRate = 0, AttackFireRate = 0,
        DefenseFireRate = 0, BoxRate = 1, HeartDiceHP = 0, ShieldRate = 0, ThornShieldRate = 0, SnowFlowerRate = 1,
        BarrierShieldRate = 0, FortressShieldRate = 0, GreedGoldPlusRate = 0, RevengeVampireRate = 0;
    int PlusAttackDamage = 0, ReverseCount = 0, DicePlusAttack = 0, ThumbsUpCount = 0, SunflowerPlusAttack = 0,
        NatureForceCount = 0, NatureForcePlusAttack = 0, BrokenHourglassDamage = 0;
    int PhoenixFeatherReviveCount = 0, InsurancePolicyCount = 0, BuffetCount = 0;  // uses of synergies
};

// What goes when all relics go: what they add up to, and which there are.
struct RelicEffects : RelicSums {
    List<HeldRelic> relics;                // in the order of their icons
    List<HeldSynergy> synergies;

    // What counts for one room only.
    float TimeAttackSpeedRate = 1, TimeMoveSpeedRate = 0, RefluxTime = 0, LuckyPelagoAttackRate = 0;
    int DecimalStepCount = 0, HeaterPlusAttack = 0, HeaterStepCount = 0, RegeneratorShieldRate = 0, BinaryStepCount = 0,
        MaidasGoldCount = 0, RefluxStrength = 0;
    Ref<Enemy> ObsessionTarget;
    bool ContractOn = false;
    Ref<::SecondShadow> SecondShadow;

    // The last leaf holds; the fire sword burns.
    bool LastLeafOn = false, IsFireSwordOn = false;

    // Held relics of that name.
    bool IsFire = false, IsTime = false, IsGlass = false, IsPoison = false, IsBoots = false, IsStoneBoots = false,
        IsBrokenArrow = false, IsCharm = false, IsPocket = false, IsHalo = false, IsDice = false, IsThorn = false,
        IsBead = false, IsKeyRing = false, IsGoldenKey = false, IsBeeAttack = false, IsDecimal = false,
        IsPerfume = false, IsRedEye = false, IsBlueEye = false, IsTorch = false, IsTargetA = false,
        IsTargetB = false, IsNova = false, IsIceNova = false, IsClaw = false, IsHammer = false, IsAnvil = false,
        IsSponge = false, IsDishcloth = false, IsFeather = false, IsThumbsUp = false, IsBrokenKey = false,
        IsJelly = false, IsHeater = false, IsVendingMachine = false, IsSlugs = false, IsSunflower = false,
        IsBoomerang = false, IsCross = false, IsBloodstainedDagger = false, IsCondensedBead = false,
        IsBucket = false, IsIcicle = false, IsReverseIcicle = false, IsHeartDice = false, IsMushroom = false,
        IsSlugsX = false, IsHolyShield = false, IsSnowFlower = false, IsFruitBasket = false, IsAntiSlip = false,
        IsDynamite = false, IsCandle = false, IsBlackLightSword = false, IsHolyWater = false, IsRegenerator = false,
        IsFork = false, IsBreathOfTheSpirit = false, IsEyePatch = false, IsLastLeaf = false, IsBrokenMirror = false,
        IsCatClaw = false, IsCheetahClaw = false, IsThreeLeafClover = false, IsFourLeafClover = false,
        IsBinary = false, IsAncientShield = false, IsBarrier = false, IsBloodPack = false, IsHandAxe = false,
        IsGhoulMask = false, IsSkelletonMask = false, IsGhostSword = false, IsCrossBomb = false,
        IsCrossBombX = false, IsSoulPiece = false, IsBirdFeather = false, IsSoulCage = false, IsBurningHeart = false,
        IsBurningIce = false, IsSupersaturation = false, IsGorgonToooth = false, IsBigbang = false,
        IsGoldBomb = false, IsGoblinClub = false, IsShackles = false, IsNormalDamagePlus = false,
        IsBossDamagePlus = false, IsPetAbyssPlant = false, IsMagnet = false, IsLightning = false, IsIce = false,
        IsGoldenFox = false, IsMaidasHand = false, IsGoldenBoots = false, IsAlchemy = false, IsHeart = false,
        IsColdHeart = false, IsBrokenHeart = false, IsBloodyCoin = false, IsMeteor = false, IsReverse = false,
        IsStardust = false, IsCloud = false, IsSurpriseBox = false, IsStarPowder = false, IsNatureForce = false,
        IsGlassCloak = false, IsVoodooDoll = false, IsObsession = false, IsFortress = false, IsSpoon = false,
        IsGlassBook = false, IsAncientBook = false, IsPrayer = false, IsGreed = false, IsBombWick = false,
        IsGhostCloak = false, IsShuriken = false, IsHolySeed = false, IsCursedChest = false, IsPalmLeafFan = false,
        IsDevilPledge = false, IsStardustCloak = false, IsAngelicDevotion = false, IsToyHammer = false,
        IsSmallSaw = false, IsAbyssMushroom = false, IsCreditCard = false, IsContract = false, IsSatellite = false,
        IsStatic = false, IsNatureLove = false, IsPunchingBag = false, IsBrokenHourglass = false,
        IsJavelinSpear = false, IsJokerCard = false, IsAceCard = false, IsJointResponsibility = false,
        IsLaser = false, IsInclinedScale = false, IsGodHand = false, IsPoisonBead = false, IsSpiritTorch = false,
        IsAbyssTorch = false, IsSecondShadow = false, IsValhallaFlag = false, IsReflux = false;

    // Active synergies of that name.
    bool IsIcelord = false, IsSewerDemonKing = false, IsSuperPlus = false, IsSuperX = false, IsPurpleNova = false,
        IsPurpleHeart = false, IsSquandering = false, IsExecution = false, IsPurpleEye = false, IsMasterKey = false,
        IsVeryThumbsUp = false, IsLuckyPelago = false, IsFireSword = false, IsIceSword = false,
        IsStaticSword = false, IsTrinitySword = false, IsSilverWare = false, IsAdvancedNinja = false,
        IsPhoenixFeather = false, IsInsurancePolicy = false, IsMedusaFace = false, IsAthenaShield = false,
        IsSoulShield = false, IsPropolis = false, IsMirrorShield = false, IsBuffet = false, IsRevenge = false,
        IsRevengeIncarnation = false, IsDivineSmite = false, IsJavelinBombSpear = false, IsSoulExplosion = false,
        IsSpiritHandAxe = false, IsGrowthPromotion = false, IsSlimeExplosion = false, IsEternalTorch = false;
};

// What outlasts them: which rooms and enemies they have dealt with, and what is won for good.
struct RelicMemory {
    RoomCounts GoldenBootsGoldCount, GlassBookDamagedCount;
    List<Ref<Map>> RainbowQuestionmarkMap, ObsessionMap, AngelicDevotionMap, InclinedScaleMap, PoisonBeadMap;
    int ObsessionPlusDamage = 0, GlassBookPlusAttack = 0, DevilPledgePlusAttack = 0;
    List<Ref<Enemy>> StaticEnemy, PoisonBeadEnemy;
};

struct RelicState : RelicEffects, RelicMemory {
    // Reach of the lightning and ice strikes, in cells.
    static constexpr int lightingSize = 5, iceSize = 3;

    int Copies(AlterType relic) const { return int(std::ranges::count(relics, relic, &HeldRelic::kind)); }
    bool Has(SynergyType synergy) const { return std::ranges::count(synergies, synergy, &HeldSynergy::kind) > 0; }
};

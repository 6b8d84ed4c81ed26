// What relics and synergies have changed in the present run. Much of the game reads it on every step and blow.
#pragma once
#include <algorithm>
#include <bitset>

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
    bool works = true;     // a second copy of most relics does nothing
    bool rainbow = false;  // its place is dealt anew in every new room
    int life = 0;          // room for it that it gave the hero, below 0 what it took
};
struct HeldSynergy {
    SynergyType kind = SynergyType::Total;
    bool byCard = false;  // granted by the white card: it needs no recipe
    int life = 0;         // as above
};

// What relics add up to in a run.
struct RelicSums {
    float Shoes = 0, LightScale = 1, PlusMoveSpeedRate = 0, AttackDamageRate = 1, AttackLeft = 1, PlusAttackDelayRate = 1,
          SkillTimeRate = 1, VampireRate = 0, GoldPlusRate = 0, AttackFireRate = 0, DefenseFireRate = 0, BoxRate = 1, HeartDiceHP = 0,
          ShieldRate = 0, ThornShieldRate = 0, SnowFlowerRate = 1, BarrierShieldRate = 0, FortressShieldRate = 0, GreedGoldPlusRate = 0,
          RevengeVampireRate = 0;
    int PlusAttackDamage = 0, ReverseCount = 0, DicePlusAttack = 0, ThumbsUpCount = 0, SunflowerPlusAttack = 0, NatureForceCount = 0,
        NatureForcePlusAttack = 0, BrokenHourglassDamage = 0;
    int PhoenixFeatherReviveCount = 0, InsurancePolicyCount = 0, BuffetCount = 0;  // uses of synergies
};

// What goes when all relics go: what they add up to, and which there are.
struct RelicEffects : RelicSums {
    List<HeldRelic> relics;  // in the order of their icons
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

    std::bitset<int(AlterType::Total)> working;  // by kind: one of them is at work
    std::bitset<int(SynergyType::Total)> formed;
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

    // Is it at work? A relic may be held without working.
    bool Has(AlterType relic) const { return working[size_t(relic)]; }
    bool Has(SynergyType synergy) const { return formed[size_t(synergy)]; }
    void SetWorking(AlterType relic, bool works = true) { working[size_t(relic)] = works; }
    void SetWorking(SynergyType synergy, bool works = true) { formed[size_t(synergy)] = works; }
    int Copies(AlterType relic) const { return int(std::ranges::count(relics, relic, &HeldRelic::kind)); }
};

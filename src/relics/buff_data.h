// How strong the relics and synergies are. Chances are in percent, times in seconds; what ends in Rate and isn't a
// chance is a factor. The game takes the values from its data file, and these where the file gives none.
#pragma once
#include "engine/content/fields.h"

// Holds the tuning numbers of the relics and synergies as plain members, each with a default in
// its initializer, and names them once more in RECORD for the reader of the data file.
// BuffDebuffManager reads one copy as its member data, and its rules look the numbers up there by
// name. Nothing here changes with what the hero holds. What a run has built up lives in the
// manager, sometimes under the same name, so data.BarrierShieldRate is the strength and a bare
// BarrierShieldRate is what counts at the moment.
struct BuffData {
    // A change to the speed, not the share that is left of it, so 0.2 is a gain. The same kind of
    // value turns up with a minus further down, as in ShacklesMoveSpeedRate at -0.5.
    float MoveSpeedRate = 0.2f;
    int AttackBuff = 1;
    float LightningDamageRate = 1, LightningLoopTime = 10, LightningReduceTime = 0.1f;
    float IceLoopTime = 10, IceTime = 1, IcePlusTime = 0.1f;
    // At a factor of 1 a tick carries the full damage it is applied to. With the five ticks below,
    // a base of 4 comes to 4 * 5 = 20 over the whole fire.
    float FireTickDamageRate = 1;
    int FireTickCount = 5;
    // FireRate is a percentage and FireLoopTime is in seconds. The count above and this rate
    // belong to one fire: the manager's Ignite takes ticks and rate together.
    float FireRate = 50, FireLoopTime = 1;
    float VampireRate = 10, VampireRatePlus = 2;
    float GoldRate = 0.1f, GoldRatePlus = 0.02f;
    int HeartPlus = 1;
    int ColdHeartPlus = 2;
    float ReverseDamageRate = 0.5f;
    // The loss is stored as a positive 4 and the word Reduce carries the direction. Compare
    // DiceAttackDebuff, where the minus is in the number itself; whoever edits the data file has
    // to keep to the sign that each value has here.
    int GlassAttackPlus = 5, GlassReduceMaxHp = 4;
    // PoisonOn hands PoisonHP and PoisonTime to the hero's Poison routine as it starts. A changed
    // value therefore counts from the next start, not for a poison that already runs.
    int PoisonAttackPlus = 2, PoisonHP = 1;
    float PoisonTime = 60;
    // Three units meet in this group: TimeRate is a percentage, the two SpeedRates are factors,
    // and OriginSpeedTime is in seconds.
    float TimeRate = 50, TimeAttackSpeedRate = 1.3f, TimeMoveSpeedRate = 0.3f, OriginSpeedTime = 30,
          SlowTimeScale = 0.5f;
    float CharmRate = 50;
    // Two ends of one range, so the minimum must not rise above the maximum.
    int MinAcquireGold = 1, MaxAcquireGold = 5;
    // Has to stay above 0, since an answer of 0 from the manager's Revival means that nothing
    // brings the hero back.
    int ReviveHP = 1;
    // The debuff has its sign in the value: -1 takes a point away when it is added.
    int DiceAttackBuff = 2, DiceAttackDebuff = -1;
    int ThornReflectRate = 20;
    float HighGradeRate = 0.5f;
    float LightBeadRateValue = 2;
    float BeeAttackRate = 50, BeeAttackDamageRate = 1;
    float RockRate = 10;
    float CloudRate = 10;
    int CloudShield = 1;
    // GetAttackDamage adds DecimalAttackBuff for each full round of DecimalStepCount steps, in
    // whole numbers: 25 steps give 25 / 10 * 1 = 2, and 40 give 4. A round of 0 steps gives
    // nothing instead of dividing by zero. That sum reads neither the debuff nor the maximum, so
    // it sets no upper bound by itself.
    int DecimalStepCount = 10, DecimalAttackDebuff = -5, DecimalAttackBuff = 1, DecimalMaxStep = 40;
    float PerfumeRate = 10;
    int PerfumeShieldBuff = 2;
    float TorchScale = 1.5f;
    // The alert is the shorter of the two times, as in the other pairs of this kind: PetAbyssPlant
    // with 3 and 2, StarPowder with 10 and 2, LifeLeaves with 10 and 1.
    float TargetATime = 10, TargetAAlertTime = 2, TargetADamageRate = 2;
    int TargetAFireDamage = 1;
    float TargetBRate = 5, TargetBDamageRate = 2;
    float NovaRate = 5, NovaDamRate = 0.5f;
    // There is no damage factor beside it as there is for Nova, because the manager's IceNova
    // takes only the cell and no damage.
    float IceNovaRate = 5;
    int ClawDamageReduce = 5;
    float ClawAttackDelayRate = 1.5f;
    int AnvilPlusAttackBuff = 1;
    float SpongeHpRate = 50;
    int SpongeHp = 1;
    int FeatherReduceHp = 2;
    float BrokenKeyRate = 5;
    int JellyRate = 20, JellyAttackDamage = 2;
    int WhipMaxHp = 2, WhipAttackDamage = 1;
    float WhipAttackSpeedRate = 0.8f;
    float HeaterFootprintCount = 20;
    int HeaterAttackDamage = 2;
    float VendingMachine = 10;
    // For the shots in the four straight directions. SlugXDamageRate is the one for the diagonals,
    // and the two can be tuned apart though both start at 1.
    float SlugDamageRate = 1;
    int SunflowerDamage = 2;
    int FriedChickenDamage = 2;
    float BoomerangDamageRate = 0.5f;
    int CudgelDamage = 2, CudgelReduceHp = 2;
    int CrossDamage = 1;
    float CrossShieldRate = 10;
    float BloodstainedDaggerAttackRate = 0.5f;
    int BloodstainedDaggerReceivedDamage = 2;
    int PeanutMaxHp = 2;
    float CondensedBeadRate = 30;
    int CondensedBeadAttackPlus = 5;
    int BucketAttackPlus = 5;
    int IcicleDamage = 2;
    float ReverseIcicleRate = 50;
    float HeartDiceEnemyHpRate = 2;
    // The manager runs this mushroom and the abyss one through the same routine, told apart by a
    // flag, so the two sets of values are best read side by side. On a damage of 10 the factors
    // give 30 here and 50 there.
    float MushroomRate = 20, MushroomTime = 5, MushroomDamageRate = 3;
    float SlugXDamageRate = 1;
    int SpearDamage = 1;
    float SpearMoveSpeedRate = 0.1f;
    float ShieldRate = 5;
    float HolyShieldfixedDamageRate = 0.5f;
    float ThornShieldRate = 5;
    int ThornShieldReflectDamage = 200;
    int MilkMaxHp = 20;
    int BrokenHeartMaxHp = 4, BrokenHeartReduceDamage = 1;
    float SnowFlowerDurationValue = 2;
    // A percentage in an int, so only whole percents fit; 12.5 would need a float member. The same
    // goes for JellyRate, GoldenFoxRate and GoldenBootsRate.
    int HpItemDropRate = 20;
    int ThickMeatMaxHp = 2;
    float DynamiteDamage = 0.5f;
    int CandleHP = 2, CandleShield = 2;
    // Bosses have a share of their own, and a smaller one: of 200 hit points the first factor
    // makes 60 and the second 20.
    float BlackLightSwordHPRate = 0.3f, BlackLightSwordBossHPRate = 0.1f;
    // RegeneratorActive adds the rate once per call and stops at the limit. With 10 and 30 the
    // blows bring the hero to 10, 20, 30 and then stay at 30. A limit below the rate would cut
    // even the first step.
    int RegeneratorAttackCount = 3, RegeneratorShieldRate = 10, RegeneratorShieldRateLimit = 30;
    // A factor on the shield, in whole numbers. At 1, a shield of 7 adds 7 damage.
    // HolyWaterPlusAttack cuts the result at 20, so at 3 a shield of 7 would already reach the
    // cap.
    int HolyWaterShieldRate = 1;
    float EyepatchLightScaleReduce = 0.2f;
    int EyepatchHp = 4;
    int FriedEggMaxHp = 2;
    int ForkDamage = 5;
    float ForkAttackDelay = 1.1f;
    int BreathOfTheSpiritMaxHp = 1;
    float BreathOfTheSpiritMoveSpeed = 0.3f;
    // LastLeafOn holds while the hit points are at or below this and no shield is left. One point
    // of shield is enough to end it, however low he is.
    int LastLeafHp = 1;
    float LastLeafDamageRate = 1.5f;
    int BrokenMirrorReduceMaxHp = 1, BrokenMirrorPlusShield = 3;
    float CatClawsAttackDelayRate = 1.1f;
    float CheetahClawsAttackDelayRate = 1.2f;
    // The clovers raise the chances that relics put to the manager's Lucky, so a change here
    // shifts how often those relics work, too.
    float ThreeLeafCloverRate = 5;
    float FourLeafCloverRate = 10;
    // Works like the Decimal values but with a far shorter round: 40 steps give 40 / 2 * 1 = 20
    // damage here, against 4 there.
    int BinaryStepCount = 2, BinaryAttackDebuff = -5, BinaryAttackBuff = 1, BinaryMaxStep = 40;
    int AncientShieldMaxHP = 1, AncientShieldPlusShield = 1;
    float AncientShieldRate = 10;
    // BarrierEventHP is the threshold, and being exactly on it counts. At 1 hit point
    // FollowHitPoints sets the rate below, and at 2 it sets it back to 0.
    int BarrierMaxHP = 2, BarrierEventHP = 1;
    float BarrierShieldRate = 20;
    int GhostSwordSpeed = 7;
    float GhostSwordAttackRate = 20, GhostSwordDamageRate = 1;
    int HandAxeReduceMaxHP = 1, HandAxeAttackBuff = 5;
    float HandAxeAttackDamageRate = 1;
    int HandAxeSpeed = 4;
    // The minus turns the buff into a loss. The X values below have the same defaults but are
    // members of their own, so a change to one bomb leaves the other alone.
    float CrossBombDamageRate = 0.5f, CrossBombAttackBuffRate = -0.5f;
    float CrossBombXDamageRate = 0.5f, CrossBombXAttackBuffRate = -0.5f;
    int SoulPiecePlusShield = 2, SoulPieceSpeed = 6;
    int SoulCageCount = 4;
    float SoulCageDamageRate = 1;
    int BurningHeartMaxHP = 2, BurningHeartTickCount = 5;
    // At 100 percent nothing is left to luck, unlike the fires of BurningIce and Supersaturation
    // below.
    float BurningHeartFireRate = 100;
    float BurningIceFireRate = 30;
    int BurningIceFireTickCount = 3;
    float BurningIceFreezingRate = 10;
    float SupersaturationFireRate = 10;
    // Rare but long: 10 percent of ten ticks is one tick per try on average. BurningIce comes
    // close to it with 30 percent of three, which is 0.9.
    int SupersaturationFireTickCount = 10;
    // The time of this relic alone. MedusaStonedTime and AthenaShieldStonedTime are set
    // separately, though all three start at one second.
    float GorgonToothStonedRate = 10, GorgonToothStonedTime = 1;
    float BigbangBlinkTime = 1;
    float GoblinClubDamageRate = 0.5f;
    int ShacklesMaxHP = 5, ShacklesShield = 5, ShacklesAttack = 5;
    float ShacklesMoveSpeedRate = -0.5f;
    float PetAbyssPlantTime = 3, PetAbyssPlantAlertTime = 2;
    int GoldenFoxRate = 10;
    int GoldenBootsRate = 30;
    float BloodyCoinRate = 5;
    float MeteorTimeRate = 5, MeteorDamageRate = 0.3f;
    float StardustDamageRate = 0.3f;
    float SurpriseBoxDamageRate = 2;
    float StarPowderTime = 10, StarPowderAlertTime = 2;
    int NatureForceAttackPlus = 1;
    float VoodooAttackRate = 0.5f;
    float ObsessionTime = 5;
    // GetAttackDamage reads the manager's own ObsessionPlusDamage, not this one; this is the
    // strength and that is what counts now.
    int ObsessionPlusDamage = 1;
    float FortressPlusShieldRate = 10, FortressDamageRate = 1, FortressDamagedRate = 2,
          FortressProjectilesDamageRate = 1;
    int SpoonDamage = 3, SpoonShield = 3;
    float GreedGoldRate = 0.2f, GreedDamagedRate = 2;
    float BombWickRate = 20;
    int BombWickPlayerDamage = 2;
    float BombWickDamageRate = 2, BombWickTimer = 3;
    float GhostCloakMoveSpeedRate = -0.2f;
    float ShurikenDamageRate = 0.3f, ShurikenLoopTime = 1;
    float HolySeedTimer = 3, HolySeedDamageRate = 0.3f, HolySeedLoopTime = 1;
    float CursedChestDropValueRate = 1.5f;
    float PalmLeafFanMoveSpeed = 2;
    float StardustCloakTimer = 6, StardustCloakDamageRate = 0.2f, StardustCloakLoopTime = 1;
    float AngelicDevotionRate = 0.2f;
    float ToyHammerRate = 20, ToyHammerStunTime = 3, ToyHammerAttackBuffRate = -0.3f;
    float SmallSawRate = 50;
    float AbyssMushroomRate = 20, AbyssMushroomAttackRate = 50, AbyssMushroomTime = 5, AbyssMushroomDamageRate = 5,
          AbyssMushroomBossHealingRate = 2.5f;
    // CreditCardDamage in the manager doesn't hold its value to this number, and in the rage modes
    // it puts 99999 in place of whatever it is given.
    int CreditCardMax = 10;
    float ContractTime = 3, ContractDurationTime = 3, ContractRate = 10;
    float SatelliteAttackDelay = 1, SatelliteAttackDamageRate = 0.3f;
    float StaticTime = 1.5f, StaticAttackDamageRate = 0.5f;
    int NatureLoveHPPlus = 1;
    float PunchingBagShieldRate = 5, PunchingBagBlinkTimePlus = 0.75f;
    int BrokenHourglassAttackPlus = 30;
    float BrokenHourglassAttackMinusTime = 1;
    // Stored as a positive number in spite of its name, so it has to be subtracted, unlike the
    // debuffs of Dice, Decimal and Binary.
    int BrokenHourglassAttackMinus = 2;
    int DeliveryServicesItemCount = 10;
    // The order of the entries matters: on a damage of 10 they make 20, 15 and 5.
    List<float> JavelinSpearDamageRate = {2, 1.5f, 0.5f};
    float JavelinSpearRate = 50;
    float LaserDamageRate = 3;
    float InclinedScaleHPBuffRate = 1.8f;
    int InclinedScaleDamagePlus = 1;
    float InclinedScaleHPDebuffRate = 0.2f;
    float PoisonBeadDamageRate = 0.25f;
    float SpiritTorchTime = 20;
    float AbyssTorchTime = 20;
    float SecondShadowTime = 10;
    // Lent for a while only. KeepCheckPoint stops the flag's routine, and that of Reflux, before
    // it records what the hero holds.
    float ValhallaFlagLoopTime = 10, ValhallaFlagTime = 5, ValhallaFlagPlusAttack = 0.2f;
    float RefluxTime = 3;
    int RefluxPlusAttack = 2;

    // Here begin the values of the synergies; BuffetCount, for one, is read where the manager asks
    // for SynergyType::Buffet.
    float IceSynergyDamageTime = 1, IceSynergyDamageRate = 0.3f;
    float SewerDemonKingDamageRate = 0.5f;
    float SuperPlusDamageRate = 1;
    float SuperXDamageRate = 1;
    float PurpleNovaFireRate = 10, PurpleNovaIceRate = 10, PurpleNovaRate = 5, PurpleNovaDamageRate = 0.5f;
    float SquanderingDamageRate = 2;
    float ExecutionRate = 30;
    float LuckyPelagoDamageRate = 0.1f;
    float FireSwordRate = 30, FireSwordDamageRate = 1;
    float IceSwordIceTimeRate = 3, IceSwordDamageRate = 0.3f;
    float StaticSwordStaticAttackDamageRate = 0.3f;
    float SilverWareDamageRate = 0.5f, SilverWareAttackDelay = 1.1f, SilverWareMoveSpeed = 0.1f;
    int PhoenixFeatherReviveMaxCount = 5;
    float PhoenixFeatherDamageRate = 0.1f, PhoenixFeatherShieldRate = 10;
    int PhoenixFeatherReviveHP = 1;
    int InsurancePolicyCount = 3;
    float MedusaFaceTime = 3, MedusaStonedTime = 1;
    float AthenaShieldStonedTime = 1;
    // When a held Buffet is taken up again, HoldAgain raises the manager's own BuffetCount to at
    // least this, which marks the meals as done.
    int BuffetCount = 3;
    float BuffetRate = 30;
    float RevengeAttackDelay = 1.2f, RevengeMoveSpeedRate = 0.2f, RevengeAttackRate = 1, RevengeShieldRate = 20,
          RevengeVampireRate = 10;
    float DivineSmiteStunTime = 3;
    // Starts with the same numbers as JavelinSpearDamageRate, yet it is a list of its own, and a
    // change to one doesn't reach the other.
    List<float> JavelinBombSpearDamageRate = {2, 1.5f, 0.5f};
    float JavelinBombSpearRate = 50;
    float EternalTorchTime = 3, EternalTorchDamageRate = 0.1f;

    float LifeLeavesTime = 10, LifeLeavesAlertTime = 1;
    int LifeLeavesHP = 2, LifeLeavesCount = 1;
    float GemstoneDropRate = 0.05f;
    int DevineProtectionAttack = 20, DevineProtectionMaxHP = 2, DevineProtectionShield = 2;

    // A new member needs its name here as well. Left out, it still compiles, but the reader
    // doesn't learn of it and it keeps its default whatever the data file says. The names stand in
    // the order of the declarations, which makes a gap easy to spot.
    RECORD(MoveSpeedRate, AttackBuff, LightningDamageRate, LightningLoopTime, LightningReduceTime, IceLoopTime, IceTime,
           IcePlusTime, FireTickDamageRate, FireTickCount, FireRate, FireLoopTime, VampireRate, VampireRatePlus,
           GoldRate, GoldRatePlus, HeartPlus, ColdHeartPlus, ReverseDamageRate, GlassAttackPlus, GlassReduceMaxHp,
           PoisonAttackPlus, PoisonHP, PoisonTime, TimeRate, TimeAttackSpeedRate, TimeMoveSpeedRate, OriginSpeedTime,
           SlowTimeScale, CharmRate, MinAcquireGold, MaxAcquireGold, ReviveHP, DiceAttackBuff, DiceAttackDebuff,
           ThornReflectRate, HighGradeRate, LightBeadRateValue, BeeAttackRate, BeeAttackDamageRate, RockRate, CloudRate,
           CloudShield, DecimalStepCount, DecimalAttackDebuff, DecimalAttackBuff, DecimalMaxStep, PerfumeRate,
           PerfumeShieldBuff, TorchScale, TargetATime, TargetAAlertTime, TargetADamageRate, TargetAFireDamage,
           TargetBRate, TargetBDamageRate, NovaRate, NovaDamRate, IceNovaRate, ClawDamageReduce, ClawAttackDelayRate,
           AnvilPlusAttackBuff, SpongeHpRate, SpongeHp, FeatherReduceHp, BrokenKeyRate, JellyRate, JellyAttackDamage,
           WhipMaxHp, WhipAttackDamage, WhipAttackSpeedRate, HeaterFootprintCount, HeaterAttackDamage, VendingMachine,
           SlugDamageRate, SunflowerDamage, FriedChickenDamage, BoomerangDamageRate, CudgelDamage, CudgelReduceHp,
           CrossDamage, CrossShieldRate, BloodstainedDaggerAttackRate, BloodstainedDaggerReceivedDamage, PeanutMaxHp,
           CondensedBeadRate, CondensedBeadAttackPlus, BucketAttackPlus, IcicleDamage, ReverseIcicleRate,
           HeartDiceEnemyHpRate, MushroomRate, MushroomTime, MushroomDamageRate, SlugXDamageRate, SpearDamage,
           SpearMoveSpeedRate, ShieldRate, HolyShieldfixedDamageRate, ThornShieldRate, ThornShieldReflectDamage,
           MilkMaxHp, BrokenHeartMaxHp, BrokenHeartReduceDamage, SnowFlowerDurationValue, HpItemDropRate,
           ThickMeatMaxHp, DynamiteDamage, CandleHP, CandleShield, BlackLightSwordHPRate, BlackLightSwordBossHPRate,
           RegeneratorAttackCount, RegeneratorShieldRate, RegeneratorShieldRateLimit, HolyWaterShieldRate,
           EyepatchLightScaleReduce, EyepatchHp, FriedEggMaxHp, ForkDamage, ForkAttackDelay, BreathOfTheSpiritMaxHp,
           BreathOfTheSpiritMoveSpeed, LastLeafHp, LastLeafDamageRate, BrokenMirrorReduceMaxHp, BrokenMirrorPlusShield,
           CatClawsAttackDelayRate, CheetahClawsAttackDelayRate, ThreeLeafCloverRate, FourLeafCloverRate,
           BinaryStepCount, BinaryAttackDebuff, BinaryAttackBuff, BinaryMaxStep, AncientShieldMaxHP,
           AncientShieldPlusShield, AncientShieldRate, BarrierMaxHP, BarrierEventHP, BarrierShieldRate, GhostSwordSpeed,
           GhostSwordAttackRate, GhostSwordDamageRate, HandAxeReduceMaxHP, HandAxeAttackBuff, HandAxeAttackDamageRate,
           HandAxeSpeed, CrossBombDamageRate, CrossBombAttackBuffRate, CrossBombXDamageRate, CrossBombXAttackBuffRate,
           SoulPiecePlusShield, SoulPieceSpeed, SoulCageCount, SoulCageDamageRate, BurningHeartMaxHP,
           BurningHeartTickCount, BurningHeartFireRate, BurningIceFireRate, BurningIceFireTickCount,
           BurningIceFreezingRate, SupersaturationFireRate, SupersaturationFireTickCount, GorgonToothStonedRate,
           GorgonToothStonedTime, BigbangBlinkTime, GoblinClubDamageRate, ShacklesMaxHP, ShacklesShield, ShacklesAttack,
           ShacklesMoveSpeedRate, PetAbyssPlantTime, PetAbyssPlantAlertTime, GoldenFoxRate, GoldenBootsRate,
           BloodyCoinRate, MeteorTimeRate, MeteorDamageRate, StardustDamageRate, SurpriseBoxDamageRate, StarPowderTime,
           StarPowderAlertTime, NatureForceAttackPlus, VoodooAttackRate, ObsessionTime, ObsessionPlusDamage,
           FortressPlusShieldRate, FortressDamageRate, FortressDamagedRate, FortressProjectilesDamageRate, SpoonDamage,
           SpoonShield, GreedGoldRate, GreedDamagedRate, BombWickRate, BombWickPlayerDamage, BombWickDamageRate,
           BombWickTimer, GhostCloakMoveSpeedRate, ShurikenDamageRate, ShurikenLoopTime, HolySeedTimer,
           HolySeedDamageRate, HolySeedLoopTime, CursedChestDropValueRate, PalmLeafFanMoveSpeed, StardustCloakTimer,
           StardustCloakDamageRate, StardustCloakLoopTime, AngelicDevotionRate, ToyHammerRate, ToyHammerStunTime,
           ToyHammerAttackBuffRate, SmallSawRate, AbyssMushroomRate, AbyssMushroomAttackRate, AbyssMushroomTime,
           AbyssMushroomDamageRate, AbyssMushroomBossHealingRate, CreditCardMax, ContractTime, ContractDurationTime,
           ContractRate, SatelliteAttackDelay, SatelliteAttackDamageRate, StaticTime, StaticAttackDamageRate,
           NatureLoveHPPlus, PunchingBagShieldRate, PunchingBagBlinkTimePlus, BrokenHourglassAttackPlus,
           BrokenHourglassAttackMinusTime, BrokenHourglassAttackMinus, DeliveryServicesItemCount,
           JavelinSpearDamageRate, JavelinSpearRate, LaserDamageRate, InclinedScaleHPBuffRate, InclinedScaleDamagePlus,
           InclinedScaleHPDebuffRate, PoisonBeadDamageRate, SpiritTorchTime, AbyssTorchTime, SecondShadowTime,
           ValhallaFlagLoopTime, ValhallaFlagTime, ValhallaFlagPlusAttack, RefluxTime, RefluxPlusAttack,
           IceSynergyDamageTime, IceSynergyDamageRate, SewerDemonKingDamageRate, SuperPlusDamageRate, SuperXDamageRate,
           PurpleNovaFireRate, PurpleNovaIceRate, PurpleNovaRate, PurpleNovaDamageRate, SquanderingDamageRate,
           ExecutionRate, LuckyPelagoDamageRate, FireSwordRate, FireSwordDamageRate, IceSwordIceTimeRate,
           IceSwordDamageRate, StaticSwordStaticAttackDamageRate, SilverWareDamageRate, SilverWareAttackDelay,
           SilverWareMoveSpeed, PhoenixFeatherReviveMaxCount, PhoenixFeatherDamageRate, PhoenixFeatherShieldRate,
           PhoenixFeatherReviveHP, InsurancePolicyCount, MedusaFaceTime, MedusaStonedTime, AthenaShieldStonedTime,
           BuffetCount, BuffetRate, RevengeAttackDelay, RevengeMoveSpeedRate, RevengeAttackRate, RevengeShieldRate,
           RevengeVampireRate, DivineSmiteStunTime, JavelinBombSpearDamageRate, JavelinBombSpearRate, EternalTorchTime,
           EternalTorchDamageRate, LifeLeavesTime, LifeLeavesAlertTime, LifeLeavesHP, LifeLeavesCount, GemstoneDropRate,
           DevineProtectionAttack, DevineProtectionMaxHP, DevineProtectionShield)
};

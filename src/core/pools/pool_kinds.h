// The kinds of pooled objects: each keyed pool has one entry per value.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(Particles, Coin, Slash_01, Slash_02, Slash_03, Slash_04, Attack_01, MagicAttack_01, Thunder, FireBomb, Jump, Shield, ItemLoot,
           FireTick, Summon, GetBlink, Smoke, Heal, Vampire, StoneBreak, Reflect, AttackUp, BeeAttack, Alert, HellFire, Nova, IceNova,
           DarkWave, PoisonWave, ThumbsUp, Mushroom, Barrior, PoisonSpore, AttackWait, PertrificationWave, PoisonBreath, ShockWave,
           BlackLightSword, Blink, WindBreak, DefenceUp, AttackDefenceUp, KO, AbyssPlantVine, StoneEdge, VisionExplosion, HolyExplosion,
           LightSword, Piercing, Indicator, PurpleLay, RedLay, OrangeLay, BossKill, Miss, CrossBomb, CrossBombX, AimBuff, VoidThunder,
           VoidLay, AllyAlert, Bigbang, GuardianLay, Boomerang, GoldBomb, AbyssWave, ReaperSpritSlash, ReaperSkillNova, DancerPassiveFan,
           SkillCharge, PerfectShield, SamuraiSlash, CurseThunder, BerserkerBloodCross, AbyssSpear, AbyssStomp, AbyssMasterWave,
           AbyssMasterAttack, AbyssMasterPiercing, LightSwordAlert, PythonLay, InkBomb, AbyssEyeClaw, AbyssEyeThunder, AbyssEyeLay,
           PurpleNova, Meteor, Execution, TwinAttack, RedThunder, SurpriseBox, StarAlert, VisionExplosionSkin1, VeryThumbsUp, Shuriken,
           Vine, Stardust, AbyssMushroom, CookieBreak, BerserkerBloodCrossSkin1, Shelling, ThunderStrike, RedShelling, ElementalBreak,
           PurpleFireBomb, MightyVoidThunder, MightyVoidLay, ArcPlug, ArcExplosion, ColorExplosionRed, ColorExplosionGreen,
           ColorExplosionBlue, ArcAlert, ArcLightWave, MightyWave, ButtonPress, FireSword, StaticEffect, StaticEffectTrinity, HolyLay,
           DancerPassiveFanSkin1, AbyssEdge, EclipseSlash, QueenSlash, Laser, SpiritHandAxe, SqureWave, PoisonBead, DarkStaticEffect,
           ValhallaFlag, BloodExplosion, PotBreak, BluePotBreak, GreenPotBreak, Claws, Scythe, Gale, Frost, SoulTouch, Gaze, DarkSlash,
           FanSlash, Spirit, Crush, Stab, Cutlass, Knuckles, KeyTurn, Elements, Pixels, Moth, Zap, Cleave, ArrowHit, BulletHit, ShadowHit,
           Wound, Total)

// Shots of the hero and of relics.
NAMED_ENUM(Projectiles, Projectile_DarkBall, Projectile_Arrow, Projectile_MagicArrow, Projectile_Slug, Projectile_GunnerSlug,
           Projectile_GhostSwordSlash, Projectile_HandAxe, Projectile_SoulPiece, Projectile_SoulCage, Projectile_Fan, Projectile_Star,
           Projectile_PirateSlug, Projectile_FanSkin1, Projectile_Darkbullet, Projectile_DarkbulletLv1, Projectile_DarkbulletLv2,
           Projectile_DarkbulletLv3, Total)

NAMED_ENUM(EnemyProjectiles, EnemyProjectile_DarkBall, EnemyProjectile_Arrow, EnemyProjectile_MagicArrow, EnemyProjectile_FireBomb,
           EnemyProjectile_ReverseBomb, EnemyProjectile_Watcher, EnemyProjectile_AbyssFireBomb, EnemyProjectile_PoisonBid, Total)

NAMED_ENUM(TrapProjectiles, TrapProjectile_DarkBall, TrapProjectile_Arrow, TrapProjectile_MagicArrow, TrapProjectile_AbyssShard,
           TrapProjectile_Barrel, TrapProjectile_Train, TrapProjectile_Rocket, Total)

NAMED_ENUM(JavelinSpearType, JavelinSpear, JavelinBombSpear, Total)

// Enemies that spawners, traps and mimic boxes create.
NAMED_ENUM(SpawnEnemyType, Ghoul, BlueGhoul, IceGhoul, PoisonGhoul, Bat, RedBat, DarkKnight, RedKnight, DarkMage, RedDarkMage, Frog,
           RedFrog, Ghost, RedGhost, Slime, BloodSlime, EnemyBox1, EnemyBox2, AbyssPlant, Skelleton, Gagoyle, Golem, EnemyBox3, EnemyBox4,
           EnemyBox5, EnemyBox6, GardenGhoul, HighDarkMage, RoyalKnight, RoyalWizard, ChildTreant, WillOfVoid, DarkAbyssPlant,
           DarkSkelleton, DarkGagoyle, Elemental, Watcher, AbyssKnight, AbyssWizard, AbyssBringer, DeathCage, Thanatos, SpiritBreaker,
           EldRich, WoodMimic, SilverMimic, GoldMimic, UniqueMimic, ChaosGolem, CurseMage, AbyssBeast, Total)

NAMED_ENUM(SpawnEnemyBossType, DarkNightGeneral, Rich, FrogKing, SlimeKing, Gorgon, VoidKnight, Total)

// Effects that hang on the hero.
NAMED_ENUM(PlayerAttachEffect, StardustCloud, Obsession)

// Whom a damage number is about, which decides its colour.
NAMED_ENUM(DamageTarget, playerHP, playerShield, enemy, playerBackHit)

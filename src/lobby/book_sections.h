// The sections of the monster book, in their order. A value converts to `MonsterType` by its name.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(Stage1_Monster, Ghoul, Bat, DarkMage, Frog, Slime, EnemyBox1, GhostKing, FrogKing, Rich, SlimeKing)

NAMED_ENUM(Stage2_Monster, BlueGhoul, RedBat, RedDarkMage, RedFrog, BloodSlime, Skelleton, EnemyBox2, DarkKnightGeneral)

NAMED_ENUM(Stage3_Monster, PoisonGhoul, AbyssPlant, EnemyBox3, Gorgon)

NAMED_ENUM(Stage4_Monster, BlueGhoul, RedBat, RedDarkMage, RedFrog, BloodSlime, Skelleton, EnemyBox2)

NAMED_ENUM(Stage5_Monster, GardenGhoul, AbyssPlant, ChildTreant, Golem, EnemyBox4, GaurdianLeftHand, GaurdianRightHand, Gaurdian)

NAMED_ENUM(Stage6_Monster, BlueGhoul, RedBat, RedDarkMage, RedFrog, BloodSlime, Skelleton, EnemyBox2)

NAMED_ENUM(Stage7_Monster, IceGhoul, WillOfVoid, DarkKnight, EnemyBox5, VoidKnight)

NAMED_ENUM(Stage8_Monster, RedKnight, Gagoyle, HighDarkMage, RoyalKnight, RoyalWizard, EnemyBox6, WhiteKnightGeneral, Prince, Princess)

NAMED_ENUM(Stage9_Monster, DarkAbyssPlant, DarkSkelleton, DarkGagoyle, Elemental, Watcher, AbyssKnight, AbyssWizard, AbyssBringer,
           DeathCage, Thanatos, SpiritBreaker, EldRich, ChaosGolem, CurseMage, AbyssBeast, PythonLeftHand, PythonRightHand, Python,
           AbyssMaster, AbyssEye)

NAMED_ENUM(Arcade_Monster, MightyGorgon, MightyVoidKnight, MightyGaurdianLeftHand, MightyGaurdianRightHand, MightyGaurdian, Arc)

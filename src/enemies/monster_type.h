// The kinds of monsters, bosses and their parts included. Saved games hold these numbers: new ones come last.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(MonsterType, Ghoul, BlueGhoul, IceGhoul, PoisonGhoul, Bat, RedBat, DarkKnight, RedKnight, DarkKnightGeneral, DarkMage,
           RedDarkMage, Rich, Frog, RedFrog, FrogKing, Ghost, RedGhost, GhostKing, WoodMimic, SilverMimic, GoldMimic, UniqueMimic, Slime,
           BloodSlime, SlimeKing, EnemyBox1, EnemyBox2, Gorgon, AbyssPlant, Skelleton, Gagoyle, Golem, WhiteKnightGeneral, Prince, Princess,
           EnemyBox3, EnemyBox4, EnemyBox5, EnemyBox6, GardenGhoul, HighDarkMage, RoyalKnight, RoyalWizard, ChildTreant, WillOfVoid,
           VoidKnight, Gaurdian, GaurdianLeftHand, GaurdianRightHand, DarkAbyssPlant, DarkSkelleton, DarkGagoyle, Elemental, Watcher,
           AbyssKnight, AbyssWizard, AbyssBringer, DeathCage, Thanatos, SpiritBreaker, EldRich, ScaryCrow, AbyssMaster, XmasTree, Python,
           PythonLeftHand, PythonRightHand, AbyssEye, AbyssEyeHand, ArcadeEnemyBox, MightyGorgon, MightyVoidKnight, MightyGaurdian,
           MightyGaurdianLeftHand, MightyGaurdianRightHand, Arc, ChaosGolem, CurseMage, AbyssBeast, Total)
static_assert(int(MonsterType::AbyssBeast) == 78);

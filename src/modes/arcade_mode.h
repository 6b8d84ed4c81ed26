// The arcade modes.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(ArcadeMode, EnemyWave, RageModePalace, RageModeAbyss, RandomAlterPalace, ShacklesAlterPalace, EnemyWave_RuvoQueen,
           EnemyWave_RuvoElementalMaster, EnemyWave_RuvoArcher, EnemyWave_RuvoGunner, Total)

// Bosses of the waves.
NAMED_ENUM(ArcadeWaveBossType, MightyGorgon, MightyVoidKnight, MightyGaurdian, Arc, Total)

// What the hero picks between waves.
NAMED_ENUM(ArcadeWaveBuffType, StoneStat, AttackUp, HPUp, ShardUp, AlterChange, ShardDropRate, BuffAttackUp, QuickSweep, NormalDamageUp,
           BossDamageUp, SpeedUp, RandomAlter, Total)

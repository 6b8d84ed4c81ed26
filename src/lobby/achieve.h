// Achievements.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(Achieve, PlayTime, MoveTileCount, CharacterMaxLevelCount, UseSkillCount, ClearBossCount, DeathCount, GetGold, MakeArtifactAll,
           StoneMaxLevelCount, SwampCount, FastPassCount, DungeonLevel, HighScore, ClearFakeBossCount, ClearGorgonCount,
           ClearVoidKnightCount, ClearGaurdianCount, ClearAbyssCount, GhostKillCount, NoAlter, NoAttack, FastClear, FastAbyssClear,
           NoAlterAbyss, Total)

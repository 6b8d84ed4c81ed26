// What artifacts and stat stones give, and what making an artifact takes. Chances are in percent; speeds, damage and gold
// are told as parts of what the hero has anyway. The game takes the values from its data file.
#pragma once
#include "engine/content/fields.h"

struct ArtifactData {
    int MaxPieceCount = 10, MaxArtifactLevel = 5;
    int MakingArtifactTime = 10;  // minutes
    int MakeArtifactPrice = 5000;

    // As long as an artifact is only pieces.
    int Artifact1PieceAttack = 2, Artifact2PieceShield = 1, Artifact4PieceDefenseRate = 5;
    float Artifact3PieceMoveSpeed = 0.1f;

    // Once it is made, and for each level after the first.
    int Artifact1Attack = 3, Artifact1UpgradeAttack = 1, Artifact1StonedRate = 5;
    float Artifact1StonedTime = 1;
    int Artifact2ReflectRate = 5, Artifact2UpgradeReflectRate = 1, Artifact2ReflectDamageRate = 10;
    float Artifact3MoveSpeed = 0.3f, Artifact3DarkSlashRate = 10, Artifact3UpgradeDarkSlashRate = 1;
    int Artifact3DarkSlashDamageRate = 100;
    int Artifact4DefenseRate = 10, Artifact4ReviveRate = 30, Artifact4ReviveHP = 2;
    float Artifact4ReviveUpgradeRate = 1;

    // Each level of a stone.
    int StoneMaxLevel = 50;
    float Stone1Attack = 0.2f, Stone2DefaenseRate = 0.2f, Stone3MoveSpeed = 0.005f, Stone4AttackSpeed = 0.005f,
          Stone5VampireRate = 0.05f, Stone6BossDamageRate = 0.01f, Stone7GoldPlusRate = 0.02f, Stone8Sheld = 0.1f;

    RECORD(MaxPieceCount, MaxArtifactLevel, MakingArtifactTime, MakeArtifactPrice, Artifact1PieceAttack,
           Artifact2PieceShield, Artifact4PieceDefenseRate, Artifact3PieceMoveSpeed, Artifact1Attack,
           Artifact1UpgradeAttack, Artifact1StonedRate, Artifact1StonedTime, Artifact2ReflectRate,
           Artifact2UpgradeReflectRate, Artifact2ReflectDamageRate, Artifact3MoveSpeed, Artifact3DarkSlashRate,
           Artifact3UpgradeDarkSlashRate, Artifact3DarkSlashDamageRate, Artifact4DefenseRate, Artifact4ReviveRate,
           Artifact4ReviveHP, Artifact4ReviveUpgradeRate, StoneMaxLevel, Stone1Attack, Stone2DefaenseRate,
           Stone3MoveSpeed, Stone4AttackSpeed, Stone5VampireRate, Stone6BossDamageRate, Stone7GoldPlusRate, Stone8Sheld)
};

// What each stat stone improves.
struct StoneRule {
    // clang-format off
    enum Unit { Points, Percent, Part };  // whole points; percent as they are; a part of one, told in percent
    // clang-format on
    const char* label;                    // text id
    float ArtifactData::* each;
    Unit unit;
};
inline constexpr StoneRule stoneRules[] = {
    {"Attack", &ArtifactData::Stone1Attack, StoneRule::Points},
    {"DefenseRate", &ArtifactData::Stone2DefaenseRate, StoneRule::Percent},
    {"MoveSpeed", &ArtifactData::Stone3MoveSpeed, StoneRule::Part},
    {"AttackSpeed", &ArtifactData::Stone4AttackSpeed, StoneRule::Part},
    {"VampireRate", &ArtifactData::Stone5VampireRate, StoneRule::Percent},
    {"BossDamageRate", &ArtifactData::Stone6BossDamageRate, StoneRule::Part},
    {"GoldPlusRate", &ArtifactData::Stone7GoldPlusRate, StoneRule::Part},
    {"Shield", &ArtifactData::Stone8Sheld, StoneRule::Points}};

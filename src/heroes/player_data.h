// What a hero starts with, before levels and bonuses.
#pragma once
#include "engine/content/fields.h"

struct PlayerData {
    int HP = 10, Shield = 0, AttackDamage = 1, AttackDistance = 1;
    float ShieldRate = 0;                  // percent
    float MoveSpeed = 2.85f;               // cells a second
    float AttackDelayTime = 0.5f;
    float SkillTime = 1;                   // seconds to hold for the skill
    float Accuracy = 100, VampireRate = 0, DefencedAttackRate = 0;
    int difficulty = 1;                    // shown in the roster
    RECORD(HP, Shield, AttackDamage, AttackDistance, ShieldRate, MoveSpeed, AttackDelayTime, SkillTime, Accuracy,
           VampireRate, DefencedAttackRate, difficulty)
};

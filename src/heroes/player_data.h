// What a hero starts with, before levels and bonuses.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/base/list.h"
#include "engine/base/named_enum.h"
#include "engine/content/fields.h"
#include "relics/alter_type.h"

NAMED_ENUM(LivesOn, Both, Life, Shield)

struct PlayerData {
    LivesOn livesOn = LivesOn::Both;  // he never has the other
    int HP = 10, Shield = 0, AttackDamage = 1, AttackDistance = 1;
    float ShieldRate = 0;     // percent
    float MoveSpeed = 2.85f;  // cells a second
    float AttackDelayTime = 0.5f;
    float SkillTime = 1;  // seconds to hold for the skill
    float Accuracy = 100, VampireRate = 0, DefencedAttackRate = 0;
    int difficulty = 1;                                                   // shown in the roster
    Particles hit = Particles::Slash_04, skillHit = Particles::Slash_04;  // what his weapon leaves on whom it strikes
    List<AlterType> idleRelics;  // there is nothing in him that they could work on: he is offered none
    RECORD(livesOn, HP, Shield, AttackDamage, AttackDistance, ShieldRate, MoveSpeed, AttackDelayTime, SkillTime, Accuracy, VampireRate,
           DefencedAttackRate, difficulty, hit, skillHit, idleRelics)
};

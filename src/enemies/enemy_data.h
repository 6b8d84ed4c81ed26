// What a kind of monster can do.
#pragma once
#include "engine/content/fields.h"

struct EnemyData {
    int hp = 10, shield = 0;
    float shieldRate = 0;                  // percent
    bool firstBlock = false;
    float moveSpeed = 2.85f;               // cells a second
    float moveDelayTime = 1;
    float attackFirstWaitTime = 0.3f;      // seconds beside the hero before its first attack
    float attackWaitTime = 0.3f;           // the warning
    float attackDelayTime = 1;
    int attackDamage = 1;
    float accuracy = 100;
    float height = 2.5f;                   // above its feet, at which the warning shows
    int targettingDistance = 3, fightDistance = 1;
    int experience = 1, plusExperience = 0;
    RECORD(hp, shield, shieldRate, firstBlock, moveSpeed, moveDelayTime, attackFirstWaitTime, attackWaitTime,
           attackDelayTime, attackDamage, accuracy, height, targettingDistance, fightDistance, experience, plusExperience)
};

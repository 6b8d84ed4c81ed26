// The Mystic's cards, and what they change for a room.
#pragma once
#include "core/singleton.h"

class MysticManager : public Singleton<MysticManager, Singletons::mysticManager> {
public:
    float EnemyHPRate = 1;
    bool enemyDebuff = false;              // bought, and waits for the next room
    int EnemyAttackDamage = 0;
    void MapChangeInit();
    void EnemyDebuff();
};

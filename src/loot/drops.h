// What the fallen leave behind.
#pragma once
#include "enemies/drop_item.h"
#include "engine/base/vectors.h"

class Enemy;

class Drops {
public:
    static void Roll(Enemy& enemy);        // one of the rows of its table, or none
    static void Drop(DropItem item, int minimum, int maximum, Vec2 position, int mastery = 0);
    static void CampFire();                // a boss's last gift
};

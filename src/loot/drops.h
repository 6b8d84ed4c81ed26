// What the fallen leave behind.
#pragma once
#include "engine/base/list.h"
#include "engine/base/vectors.h"
#include "grid/props/drop_items.h"

class Enemy;

class Drops {
public:
    static void Roll(Enemy& enemy);                              // one of the rows of its table, or none
    static const DropItems* Draw(const List<DropItems>& table);  // none, or one that lies within the first 100
    static void Drop(DropItem item, int minimum, int maximum, Vec2 position, int mastery = 0);
    static void CampFire();  // a boss's last gift
};

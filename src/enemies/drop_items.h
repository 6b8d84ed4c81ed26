// A row of what an enemy or obstacle may leave behind. The rows' rates add up; what lies beyond 100 never drops.
#pragma once
#include "engine/content/fields.h"
#include "loot/item_type.h"

struct DropItems {
    ItemType item = ItemType::Gold;
    int itemRate = 0, itemMinCount = 1, itemMaxCount = 1;
    RECORD(item, itemRate, itemMinCount, itemMaxCount)
};

// A row of what an enemy or obstacle may leave behind. The rows' rates add up; what lies beyond 100 never drops.
#pragma once
#include "enemies/drop_item_type.h"
#include "engine/content/fields.h"

struct DropItems {
    DropItem item = DropItem::Gold;
    int itemRate = 0, itemMinCount = 1, itemMaxCount = 1;
    RECORD(item, itemRate, itemMinCount, itemMaxCount)
};

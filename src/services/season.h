// The times of the year in which the dungeon holds tokens, each of which buys a look of its season.
#pragma once
#include "engine/base/list.h"
#include "engine/content/fields.h"
#include "engine/time/clock.h"
#include "loot/item_type.h"

struct Season {
    ItemType token = ItemType::Total;
    List<int> from, to;  // month and day
    RECORD(token, from, to)

    static const Season* Now();   // none runs: null
    static const Season& Next();  // the one that runs, else the one that begins next
    static bool IsRunning(ItemType token);
};

// How many rooms a run still draws from each level pool of its stage.
#pragma once
#include "engine/base/list.h"
#include "engine/content/fields.h"

struct MapSpread {
    List<int> mapCount;
    RECORD(mapCount)
};

// One kind of flash: its colour, how long it goes on and how often it flashes meanwhile.
#pragma once
#include "engine/content/fields.h"

struct BlinkType {
    ::Color color = ::Color::Clear;
    float time = 0;
    int count = 0;
    RECORD(color, time, count)
};

// A count that has little room: 999, 1K, 12.3K, 123K.
#pragma once
#include "engine/base/format.h"

inline std::string ShortNumber(int count) {
    if (count < 1000) return std::to_string(count);
    return Format(count < 100000 ? "{0:0.#}K" : "{0:0}K", float(count) * 0.001f);
}

// A count that has little room: 999, 1K, 12.3K.
#pragma once
#include "engine/base/format.h"

inline std::string ShortNumber(int count) {
    return count < 1000 ? std::to_string(count) : Format("{0:0.#}K", float(count) * 0.001f);
}

// A number for each room that has one.
#pragma once
#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/ref.h"

class Map;

class RoomCounts {
public:
    int& operator[](const Ref<Map>& room) {
        for (auto& [known, count] : counts_)
            if (known == room) return count;
        return counts_.emplace_back(room, 0).second;
    }

    bool Has(const Ref<Map>& room) const {
        return std::ranges::any_of(counts_, [&](auto& known) { return known.first == room; });
    }

private:
    std::vector<std::pair<Ref<Map>, int>> counts_;
};

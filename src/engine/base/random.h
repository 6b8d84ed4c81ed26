// Every draw of the game. A test seeds it or chooses the next draws.
#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/list.h"

class Random {
public:
    static void Seed(uint64_t seed);

    static int Range(int from, int below);     // a whole number; `from` when the range is empty
    static float Range(float from, float to);  // both ends are possible
    static float Percent() { return Range(0.0f, 100.0f); }
    static bool Chance(float percent) { return Percent() < percent; }

    // One of the items; the list must not be empty.
    template <class T>
    static const T& Pick(const std::vector<T>& items) {
        return items.at(size_t(Range(0, int(items.size()))));
    }
    template <class T>
    static void Shuffle(std::vector<T>& items) {
        for (int i = int(items.size()); i > 1; --i) std::swap(items[size_t(i - 1)], items[size_t(Range(0, i))]);
    }

    // The next draws, in order; each must lie in the range it is drawn from. Draws are random again afterwards.
    static void Choose(std::vector<float> draws);
    static size_t ChosenLeft();
};

// How the columns and rows of pictures fall onto the pixels of the screen.
#pragma once
#include <algorithm>
#include <array>
#include <cmath>

// The columns (or rows) of a picture spread over a box: those of its border keep their size.
struct Spread {
    int art[4], screen[4];

    Spread(int length, int before, int after, int begin, int size, float pixel) {
        float wanted = float(before + after) * pixel;
        if (wanted > float(size)) pixel *= float(size) / wanted;
        int first = begin + int(std::lround(float(before) * pixel)), last = begin + size - int(std::lround(float(after) * pixel));
        std::ranges::copy(std::array{0, before, length - after, length}, art);
        std::ranges::copy(std::array{begin, first, last, begin + size}, screen);
    }
    int At(int column) const {
        int part = column < art[1] ? 0 : column <= art[2] ? 1 : 2;
        int length = std::max(1, art[part + 1] - art[part]);
        return screen[part] + (column - art[part]) * (screen[part + 1] - screen[part]) / length;
    }
};

// Some columns (or rows) of a texture and the pixels they fill.
struct Strip {
    int from = 0, fromLength = 0, to = 0, toLength = 0;

    int Edge(int column) const { return to + column * toLength / fromLength; }
    // What is seen between two places: a cut first column, whole ones, a cut last column.
    std::array<Strip, 3> Seen(int begin, int end) const {
        int first = 0, last = fromLength;
        while (first < last && Edge(first + 1) <= begin) ++first;
        while (last > first && Edge(last - 1) >= end) --last;
        std::array<Strip, 3> parts;
        if (first < last && Edge(first) < begin) {
            parts[0] = {from + first, 1, begin, std::min(Edge(first + 1), end) - begin};
            ++first;
        }
        if (first < last && Edge(last) > end) {
            --last;
            parts[2] = {from + last, 1, Edge(last), end - Edge(last)};
        }
        if (first < last) parts[1] = {from + first, last - first, Edge(first), Edge(last) - Edge(first)};
        return parts;
    }
};

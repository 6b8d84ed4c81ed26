// While one lives, each draw is the least that is possible, so whoever hopes for something with a chance gets it, and what is
// done twice ends alike. For tests that compare.
#pragma once

class Luck {
public:
    Luck() { holds = true; }
    ~Luck() { holds = false; }
    Luck(const Luck&) = delete;

    static inline bool holds = false;
};

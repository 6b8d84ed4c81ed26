// While one lives, each draw is the least that is possible, so whoever hopes for something with a chance gets it, and what is
// done twice ends alike. For tests that compare. Luck(0.5f) draws what lies in the middle instead.
#pragma once
#include <optional>
#include <utility>

class Luck {
public:
    explicit Luck(float part = 0) : before_(std::exchange(drawn, part)) {}
    ~Luck() { drawn = before_; }
    Luck(const Luck&) = delete;

    static inline std::optional<float> drawn;  // from 0 up to, but never 1

private:
    std::optional<float> before_;
};

#include "engine/base/random.h"

#include <deque>
#include <random>
#include <stdexcept>

#include "engine/base/luck.h"

namespace {
std::mt19937_64& Engine() {
    static std::mt19937_64 engine{std::random_device{}()};
    return engine;
}
std::deque<float>& Chosen() {
    static std::deque<float> chosen;
    return chosen;
}

// The next chosen draw, if a test has chosen any.
bool TakeChosen(float from, float to, float& draw) {
    if (Chosen().empty()) return false;
    draw = Chosen().front();
    Chosen().pop_front();
    if (draw < from || draw > to) throw std::out_of_range("the chosen draw lies outside its range");
    return true;
}
}  // namespace

void Random::Seed(uint64_t seed) {
    Engine().seed(seed);
    Chosen().clear();
}

int Random::Range(int from, int below) {
    if (below <= from) return from;
    if (float draw; TakeChosen(float(from), float(below - 1), draw)) return int(draw);
    if (Luck::drawn) return from + int(*Luck::drawn * float(below - from));
    return std::uniform_int_distribution<int>(from, below - 1)(Engine());
}

float Random::Range(float from, float to) {
    if (float draw; TakeChosen(from, to, draw)) return draw;
    if (Luck::drawn) return from + *Luck::drawn * (to - from);
    // 24 random bits are all that a float between 0 and 1 can hold.
    float part = float(Engine()() >> 40) / float((1 << 24) - 1);
    return from + (to - from) * part;
}

void Random::Choose(std::vector<float> draws) { Chosen().assign(draws.begin(), draws.end()); }
size_t Random::ChosenLeft() { return Chosen().size(); }

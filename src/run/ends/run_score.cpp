#include "run/ends/run_score.h"

#include <algorithm>

#include "core/my_math.h"

namespace {
using MyMath::Math::CeilToInt;

constexpr int aKill = 60, aSecond = 6;
constexpr int flawless = 1000, aMistake = -300, manyMistakes = 10;
constexpr float aDungeonLevel = 0.01f;
constexpr int anAbyssLevel = 10;

int Mistakes(int count) { return count == 0 ? flawless : aMistake * std::min(count, manyMistakes); }
}  // namespace

RunScore::RunScore(const Run& run)
    : gold(run.gold), kills(aKill * run.kills), clearTime(aSecond * CeilToInt(run.seconds)), mistakes(Mistakes(run.mistakes)) {
    int base = std::max(0, gold + kills + mistakes - clearTime);
    route = CeilToInt(run.routeRate * float(base));
    dungeonLevel = CeilToInt(float(base) * aDungeonLevel * float(run.dungeonLevel));
    total = base + route + dungeonLevel;
}

int AbyssScore(int abyssLevel, int resumed) { return std::max(0, anAbyssLevel * abyssLevel - resumed); }

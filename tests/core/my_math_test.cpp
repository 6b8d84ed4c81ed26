/*
 * Checks rounding and clamping at the edges of their ranges.
 */
#include "core/my_math.h"

using namespace MyMath::Math;

TEST(MyMathTest, Rounds) {
    struct Case {
        float num;
        int floor, round, ceil;
    };
    // Below zero the results go toward zero: -2.7f gives -2 in all three, where std::floor and
    // std::round give -3.
    for (auto [num, floor, round, ceil] :
         {Case{0, 0, 0, 0}, Case{2, 2, 2, 2}, Case{2.01f, 2, 2, 3}, Case{2.49f, 2, 2, 3}, Case{2.5f, 2, 3, 3}, Case{2.99f, 2, 3, 3},
          Case{-0.5f, 0, 0, 0}, Case{-2.5f, -2, -2, -2}, Case{-2.7f, -2, -2, -2}}) {
        EXPECT_EQ(FloorToInt(num), floor) << num;
        EXPECT_EQ(RoundToInt(num), round) << num;
        EXPECT_EQ(CeilToInt(num), ceil) << num;
    }
    // Too large for an int, the value stops at the largest one.
    EXPECT_EQ(FloorToInt(1e20f), 2147483647);
}

TEST(MyMathTest, Clamps) {
    EXPECT_EQ(Clamp(7, 0, 5), 5);
    EXPECT_EQ(Clamp(-1.5f, -1.0f, 5.0f), -1.0f);
    EXPECT_EQ(Clamp01(0.25f), 0.25f);
    EXPECT_EQ(Clamp01(5), 1);
    EXPECT_EQ(Clamp01(-3), 0);
}

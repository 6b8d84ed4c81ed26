#include "core/my_math.h"

using namespace MyMath::Math;

TEST(MyMathTest, Rounds) {
    struct Case {
        float num;
        int floor, round, ceil;
    };
    for (auto [num, floor, round, ceil] :
         {Case{0, 0, 0, 0}, Case{2, 2, 2, 2}, Case{2.01f, 2, 2, 3}, Case{2.49f, 2, 2, 3}, Case{2.5f, 2, 3, 3},
          Case{2.99f, 2, 3, 3}, Case{-0.5f, 0, 0, 0}, Case{-2.5f, -2, -2, -2}, Case{-2.7f, -2, -2, -2}}) {
        EXPECT_EQ(FloorToInt(num), floor) << num;
        EXPECT_EQ(RoundToInt(num), round) << num;
        EXPECT_EQ(CeilToInt(num), ceil) << num;
    }
    EXPECT_EQ(FloorToInt(1e20f), 2147483647);
}

TEST(MyMathTest, Clamps) {
    EXPECT_EQ(Clamp(7, 0, 5), 5);
    EXPECT_EQ(Clamp(-1.5f, -1.0f, 5.0f), -1.0f);
    EXPECT_EQ(Clamp01(0.25f), 0.25f);
    EXPECT_EQ(Clamp01(5), 1);
    EXPECT_EQ(Clamp01(-3), 0);
}

TEST(MyMathTest, SineOfAnyAngle) {
    struct Case {
        float angle, sine;
    };
    for (auto [angle, sine] :
         {Case{0, 0}, Case{0.5f, 0.0087f}, Case{30, 0.5f}, Case{90, 1}, Case{210, -0.4999f}, Case{270, -1},
          Case{359.5f, -0.0087f}, Case{-1e-9f, 0}, Case{-90, -1}, Case{390, 0.5f}, Case{-3570, 0.5f}})
        EXPECT_NEAR(Sin(angle), sine, 1e-6) << angle;
    EXPECT_NEAR(Cos(60), 0.5f, 1e-6);
}

TEST(MyMathTest, AngleOfAPoint) {
    EXPECT_FLOAT_EQ(Atan2(1, 0), 1.5707964f);
    EXPECT_FLOAT_EQ(Atan2(-1, 0), -1.5707964f);
    EXPECT_FLOAT_EQ(Atan2(0, 0), 0);
    for (int degrees = -179; degrees < 180; degrees += 7) {
        float angle = float(degrees) * PI / 180;
        EXPECT_NEAR(Atan2(std::sin(angle), std::cos(angle)), angle, 0.006) << degrees;
    }
}

// Rounding and clamping as the rules of the game compute them, in 32-bit floats: all damage, healing and
// rates go through here. Except for `Ceil`, rounding cuts negative numbers toward zero.
#pragma once
#include <cmath>
#include <limits>

namespace MyMath::Math {
inline constexpr float PI = 3.141593f;

constexpr float Abs(float value) { return value < 0 ? -value : value; }
constexpr int Abs(int value) { return value < 0 ? -value : value; }
constexpr float Clamp(float num, float min, float max) { return num < min ? min : num > max ? max : num; }
constexpr int Clamp(int num, int min, int max) { return num < min ? min : num > max ? max : num; }
constexpr float Clamp01(float num) { return Clamp(num, 0.0f, 1.0f); }
constexpr int Clamp01(int num) { return num > 0 ? 1 : 0; }

// Without its decimals. What no int can hold gives the nearest one.
constexpr int Whole(double num) {
    using Int = std::numeric_limits<int>;
    return num >= Int::max() ? Int::max() : num > Int::min() ? int(num) : Int::min();
}
constexpr int FloorToInt(float num) { return Whole(num * 10 / 10); }
constexpr int FloorToInt(double num) { return Whole(num * 10 / 10); }
inline int RoundToInt(float num) { return FloorToInt(num) + (std::fmod(num * 10, 10.0f) >= 5); }
inline int CeilToInt(float num) { return FloorToInt(num) + (std::fmod(num * 10, 10.0f) > 0); }
constexpr float Floor(float num) { return float(FloorToInt(num)); }
inline float Round(float num) { return float(RoundToInt(num)); }
inline float Ceil(float num) { return float(CeilToInt(num)); }
}  // namespace MyMath::Math

#include "engine/time/easing.h"

#include <cmath>
#include <numbers>

namespace {
// Half of the way forward, half of it backward.
template <class F>
float InOut(float t, F in) {
    return t < 0.5f ? in(t * 2) / 2 : 1 - in(2 - t * 2) / 2;
}
}  // namespace

float Eased(Ease ease, float t, float overshoot) {
    constexpr float quarterTurn = std::numbers::pi_v<float> / 2;
    constexpr float inOutBackFactor = 1.525f;
    auto power = [](float base, int exponent) {
        float product = base;
        while (--exponent) product *= base;
        return product;
    };
    auto inBack = [](float x, float s) { return x * x * ((s + 1) * x - s); };
    switch (ease) {
        case Ease::Linear: return t;
        case Ease::InQuad: return t * t;
        case Ease::OutQuad: return t * (2 - t);
        case Ease::InOutQuad: return InOut(t, [](float x) { return x * x; });
        case Ease::InCubic: return power(t, 3);
        case Ease::OutCubic: return 1 - power(1 - t, 3);
        case Ease::InQuart: return power(t, 4);
        case Ease::OutQuart: return 1 - power(1 - t, 4);
        case Ease::InSine: return 1 - std::cos(t * quarterTurn);
        case Ease::OutSine: return std::sin(t * quarterTurn);
        case Ease::InOutSine: return (1 - std::cos(t * 2 * quarterTurn)) / 2;
        case Ease::OutExpo: return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
        case Ease::InBack: return inBack(t, overshoot);
        case Ease::OutBack: return 1 - inBack(1 - t, overshoot);
        case Ease::InOutBack: return InOut(t, [&](float x) { return inBack(x, overshoot * inOutBackFactor); });
    }
    return t;
}

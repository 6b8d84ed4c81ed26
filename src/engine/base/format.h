// Fills patterns such as "{0}:{1:00}", "{0:0.##}", "{0:0.#}K", "{0:D2}" and "{0:N0}" with values. A place without a
// value stays as it is; {{ and }} are plain braces. Halves round away from zero, and no country's habits play a part.
#pragma once
#include <charconv>
#include <cmath>
#include <string>
#include <string_view>
#include <vector>

class FormatValue {
public:
    template <class T>
        requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool> && !std::is_same_v<T, char>)
    FormatValue(T number) : text_(Shortest(number)), isNumber_(true) {}
    FormatValue(std::string_view text) : text_(text) {}
    FormatValue(const std::string& text) : text_(text) {}
    FormatValue(const char* text) : text_(text) {}

    std::string As(std::string_view pattern) const;  // "00", "0.##", ...

private:
    static constexpr double Exactness = 1000;

    // What people read: no more than three decimals, and no zeros behind them.
    template <class T>
    static std::string Shortest(T number) {
        char digits[400];  // the smallest double is that long
        char* end = digits + sizeof digits;
        if constexpr (std::is_floating_point_v<T>) {
            double round = std::round(double(number) * Exactness) / Exactness + 0.0;  // 15.000001 is 15, and -0 is 0
            return {digits, std::to_chars(digits, end, round, std::chars_format::fixed).ptr};
        } else {
            return {digits, std::to_chars(digits, end, number).ptr};
        }
    }

    std::string text_;
    bool isNumber_ = false;
};

std::string FormatList(std::string_view pattern, const std::vector<FormatValue>& values);

template <class... T>
std::string Format(std::string_view pattern, const T&... values) {
    return FormatList(pattern, {FormatValue(values)...});
}

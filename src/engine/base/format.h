// Fills patterns such as "{0}:{1:00}", "{0:0.##}", "{0:0.#}K", "{0:D2}" and "{0:N0}" with values. A place without a value
// stays as it is; {{ and }} are plain braces.
#pragma once
#include <string>
#include <string_view>
#include <vector>

class FormatValue {
public:
    template <class T>
        requires std::is_arithmetic_v<T>
    FormatValue(T number) : number_(double(number)), isNumber_(true), isWhole_(std::is_integral_v<T>), isFloat_(std::is_same_v<T, float>) {}
    FormatValue(std::string_view text) : text_(text) {}
    FormatValue(const std::string& text) : text_(text) {}
    FormatValue(const char* text) : text_(text) {}

    std::string As(std::string_view pattern) const;  // "00", "0.##", ...

private:
    std::string text_;
    double number_ = 0;
    bool isNumber_ = false, isWhole_ = false, isFloat_ = false;
};

std::string FormatList(std::string_view pattern, const std::vector<FormatValue>& values);

template <class... T>
std::string Format(std::string_view pattern, const T&... values) {
    return FormatList(pattern, {FormatValue(values)...});
}

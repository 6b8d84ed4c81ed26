#include "engine/base/format.h"

#include <algorithm>

namespace {
// A number as the digits on both sides of its point; a whole part of 0 has none.
struct Digits {
    std::string whole, fraction;
    bool negative = false;

    explicit Digits(std::string_view number) {
        negative = number.starts_with('-');
        if (negative) number.remove_prefix(1);
        size_t point = std::min(number.find('.'), number.size());
        whole = number.substr(0, point);
        if (point < number.size()) fraction = number.substr(point + 1);
    }

    void Round(size_t places) {
        if (fraction.size() > places) {
            bool up = fraction[places] >= '5';
            std::string all = '0' + whole + fraction.substr(0, places);
            for (size_t i = all.size(); up && i-- > 0;) {
                up = all[i] == '9';
                all[i] = up ? '0' : char(all[i] + 1);
            }
            whole = all.substr(0, all.size() - places);
            fraction = all.substr(all.size() - places);
        }
        whole.erase(0, std::min(whole.find_first_not_of('0'), whole.size()));
        fraction.resize(fraction.find_last_not_of('0') + 1);
        if (whole.empty() && fraction.empty()) negative = false;
    }
};

bool IsPlace(char c) { return c == '0' || c == '#'; }

// Fills the places from the right; the leftmost one takes all digits that are left.
std::string Whole(std::string_view pattern, const std::string& digits) {
    bool grouped = pattern.find(',') != std::string_view::npos;
    size_t leftmost = pattern.find_first_of("0#");
    size_t left = digits.size(), written = 0;
    std::string reversed;
    auto write = [&](char digit) {
        if (grouped && written > 0 && written % 3 == 0) reversed += ',';
        reversed += digit;
        ++written;
    };
    for (size_t i = pattern.size(); i-- > 0;) {
        if (pattern[i] == ',') continue;
        if (!IsPlace(pattern[i])) {
            reversed += pattern[i];
            continue;
        }
        if (left > 0)
            write(digits[--left]);
        else if (pattern[i] == '0')
            write('0');
        while (i == leftmost && left > 0) write(digits[--left]);
    }
    return {reversed.rbegin(), reversed.rend()};
}

// What follows the point, with the point itself when a digit follows.
std::string Fraction(std::string_view pattern, const std::string& digits) {
    size_t atLeast = pattern.rfind('0') + 1, place = 0;
    std::string text;
    for (size_t i = 0; i < pattern.size(); ++i) {
        if (!IsPlace(pattern[i])) {
            text += pattern[i];
            continue;
        }
        if (place < digits.size() || i < atLeast) {
            if (place == 0) text += '.';
            text += place < digits.size() ? digits[place] : '0';
        }
        ++place;
    }
    return text;
}

constexpr size_t mostPlaces = 99;

// "D2" and "N1" are short for "00" and "#,0.0".
std::string Spelled(std::string_view pattern) {
    size_t count = 0;
    bool isShort = pattern.size() > 1 && (pattern[0] == 'D' || pattern[0] == 'N') &&
                   std::from_chars(pattern.data() + 1, pattern.data() + pattern.size(), count).ec == std::errc() && count <= mostPlaces;
    if (!isShort) return std::string(pattern);
    return pattern[0] == 'D' ? std::string(count, '0') : "#,0." + std::string(count, '0');
}
}  // namespace

std::string FormatValue::As(std::string_view shortPattern) const {
    bool isFinite = text_.find_first_not_of("-.0123456789") == std::string::npos;
    if (!isNumber_ || !isFinite || shortPattern.empty()) return text_;

    std::string pattern = Spelled(shortPattern);
    size_t point = std::min(pattern.find('.'), pattern.size());
    std::string_view whole = std::string_view(pattern).substr(0, point);
    std::string_view fraction = std::string_view(pattern).substr(std::min(point + 1, pattern.size()));

    Digits digits(text_);
    digits.Round(size_t(std::count_if(fraction.begin(), fraction.end(), IsPlace)));
    return (digits.negative ? "-" : "") + Whole(whole, digits.whole) + Fraction(fraction, digits.fraction);
}

std::string FormatList(std::string_view pattern, const std::vector<FormatValue>& values) {
    std::string text;
    for (size_t i = 0; i < pattern.size(); ++i) {
        char c = pattern[i];
        if ((c == '{' || c == '}') && i + 1 < pattern.size() && pattern[i + 1] == c) {
            text += c;
            ++i;
            continue;
        }
        size_t end = c == '{' ? pattern.find('}', i) : std::string_view::npos;
        if (end == std::string_view::npos) {
            text += c;
            continue;
        }
        std::string_view place = pattern.substr(i + 1, end - i - 1);
        size_t index = values.size();
        auto rest = std::from_chars(place.data(), place.data() + place.size(), index).ptr;
        place.remove_prefix(size_t(rest - place.data()));
        bool isPlace = index < values.size() && (place.empty() || place[0] == ':');
        text += isPlace ? values[index].As(place.substr(place.empty() ? 0 : 1)) : pattern.substr(i, end - i + 1);
        i = end;
    }
    return text;
}

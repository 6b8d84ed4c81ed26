#include "engine/base/letters.h"

#include <cstdint>

namespace {
constexpr int Follows = 6;  // bits in each byte after the first
constexpr bool IsFollowing(char byte) { return (uint8_t(byte) & 0xc0) == 0x80; }
}  // namespace

char32_t TakeLetter(std::string_view& text) {
    auto first = uint8_t(text[0]);
    char32_t letter = first < 0x80 ? first : first < 0xe0 ? first & 0x1f : first < 0xf0 ? first & 0x0f : first & 0x07;
    size_t length = 1;
    for (; length < text.size() && IsFollowing(text[length]); ++length) letter = letter << Follows | (uint8_t(text[length]) & 0x3f);
    text.remove_prefix(length);
    return letter;
}

std::u32string ToLetters(std::string_view text) {
    std::u32string letters;
    while (!text.empty()) letters += TakeLetter(text);
    return letters;
}

std::string ToText(std::u32string_view letters) {
    std::string text;
    for (char32_t letter : letters) {
        int following = letter < 0x80 ? 0 : letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
        constexpr uint8_t marks[] = {0, 0xc0, 0xe0, 0xf0};
        text += char(marks[following] | letter >> following * Follows);
        while (following-- > 0) text += char(0x80 | (letter >> following * Follows & 0x3f));
    }
    return text;
}

std::string_view Trim(std::string_view text) {
    auto from = text.find_first_not_of(" \t\n");
    if (from == text.npos) return {};
    return text.substr(from, text.find_last_not_of(" \t\n") - from + 1);
}

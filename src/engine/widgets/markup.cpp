#include "engine/widgets/markup.h"

#include <charconv>

#include "engine/base/letters.h"

namespace {
struct NamedColor {
    std::string_view name;
    unsigned rrggbb;
};
// From the game's palette, in the lighter tones that read well on dark panels.
constexpr NamedColor Colors[] = {
    {"white", 0xf4ead5},  {"black", 0x1a1423},  {"grey", 0x9aa5b8},  {"gray", 0x9aa5b8}, {"red", 0xe0564f},
    {"orange", 0xe8893a}, {"yellow", 0xf6cf5b}, {"green", 0xa9d65c}, {"blue", 0x5fa0e0}, {"purple", 0xa05fb4},
};

template <class T>
std::optional<T> Number(std::string_view text, int base = 10) {
    T number{};
    std::from_chars_result result{};
    if constexpr (std::is_floating_point_v<T>)
        result = std::from_chars(text.data(), text.data() + text.size(), number);
    else
        result = std::from_chars(text.data(), text.data() + text.size(), number, base);
    bool whole = !text.empty() && result.ec == std::errc() && result.ptr == text.data() + text.size();
    return whole ? std::optional<T>(number) : std::nullopt;
}

std::optional<Color> ColorOf(std::string_view text) {
    for (auto& color : Colors)
        if (text == color.name) return Color::Hex(color.rrggbb);
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    auto number = Number<unsigned>(text.substr(1), 16);
    if (!number) return std::nullopt;
    return text.size() == 7 ? Color::Hex(*number) : Color::Hex(*number >> 8, float(*number & 255) / 255);
}

// Reads a text from left to right and keeps the looks that are open.
class Reader {
public:
    Reader(float size, const std::vector<Sprite>& sprites) : sprites_(sprites), sizes_{size}, colors_{std::nullopt} {}

    std::vector<Symbol> Read(std::string_view text) {
        while (!text.empty()) {
            size_t end = text.find('>');
            if (text[0] == '<' && end != text.npos && TakeTag(text.substr(1, end - 1)))
                text.remove_prefix(end + 1);
            else
                Put(TakeLetter(text), Sprite());
        }
        return std::move(symbols_);
    }

private:
    void Put(char32_t code, Sprite sprite) { symbols_.push_back({code, sizes_.back(), colors_.back(), sprite}); }

    bool TakeTag(std::string_view tag) {
        if (tag == "/color") return Close(colors_);
        if (tag == "/size") return Close(sizes_);
        if (tag.starts_with('#')) return OpenColor(tag);
        if (tag.starts_with("color=")) return OpenColor(tag.substr(6));
        if (tag.starts_with("size=")) return OpenSize(tag.substr(5));
        if (tag.starts_with("sprite=")) return PutSprite(tag.substr(7));
        return false;
    }
    template <class T>
    static bool Close(std::vector<T>& open) {
        if (open.size() > 1) open.pop_back();
        return true;
    }
    bool OpenColor(std::string_view text) {
        auto color = ColorOf(text);
        if (color) colors_.push_back(color);
        return color.has_value();
    }
    bool OpenSize(std::string_view text) {
        bool relative = text.ends_with('%');
        auto number = Number<float>(text.substr(0, text.size() - relative));
        if (number) sizes_.push_back(relative ? sizes_.front() * *number / 100 : *number);
        return number.has_value();
    }
    bool PutSprite(std::string_view text) {
        if (auto index = Number<size_t>(text)) {
            if (*index < sprites_.size()) Put(0, sprites_[*index]);
        } else {
            Put(0, Sprite(text));
        }
        return true;
    }

    const std::vector<Sprite>& sprites_;
    std::vector<Symbol> symbols_;
    std::vector<float> sizes_;
    std::vector<std::optional<Color>> colors_;
};
}  // namespace

std::vector<Symbol> ReadMarkup(std::string_view text, float size, const std::vector<Sprite>& sprites) {
    return Reader(size, sprites).Read(text);
}

std::vector<Symbol> ReadPlain(std::string_view text, float size) {
    std::vector<Symbol> symbols;
    while (!text.empty()) symbols.push_back({TakeLetter(text), size, std::nullopt, Sprite()});
    return symbols;
}

std::string ToUtf8(char32_t code) {
    auto tail = [code](int shift) { return char(0x80 | (code >> shift & 0x3F)); };
    if (code < 0x80) return {char(code)};
    if (code < 0x800) return {char(0xC0 | code >> 6), tail(0)};
    if (code < 0x10000) return {char(0xE0 | code >> 12), tail(6), tail(0)};
    return {char(0xF0 | code >> 18), tail(12), tail(6), tail(0)};
}

// Turns a text with tags into single symbols with their looks.
//
//     <color=red> <color=#42cafd> <#42cafd> </color>    <size=150%> <size=8> </size>    <sprite=coin> <sprite=0>
//
// What is no such tag stays as it is.
#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/vectors.h"
#include "engine/draw/sprite.h"

struct Symbol {
    char32_t code = 0;           // 0 for a picture
    float size = 8;              // height of a line in canvas units
    std::optional<Color> color;  // none: that of the text
    Sprite sprite;
};

std::vector<Symbol> ReadMarkup(std::string_view text, float size, const std::vector<Sprite>& sprites);
std::vector<Symbol> ReadPlain(std::string_view text, float size);
std::string ToUtf8(char32_t code);

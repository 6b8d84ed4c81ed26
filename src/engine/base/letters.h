// Texts are UTF-8; these take them apart into whole letters and back.
#pragma once
#include <string>
#include <string_view>

char32_t TakeLetter(std::string_view& text);  // takes the first one off a text that isn't empty
std::u32string ToLetters(std::string_view text);
std::string ToText(std::u32string_view letters);
std::string_view Trim(std::string_view text);  // without the blanks around it

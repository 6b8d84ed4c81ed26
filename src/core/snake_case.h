#pragma once
#include <string>
#include <string_view>

// DarkKnightGeneral becomes dark_knight_general: pictures and sounds of a kind are files of that name.
std::string SnakeCase(std::string_view name);

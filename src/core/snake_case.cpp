#include "core/snake_case.h"

#include <cctype>

std::string SnakeCase(std::string_view name) {
    std::string snake;
    for (size_t i = 0; i < name.size(); ++i) {
        bool isUpper = std::isupper(static_cast<unsigned char>(name[i]));
        bool afterLower = i > 0 && !std::isupper(static_cast<unsigned char>(name[i - 1])) && name[i - 1] != '_';
        bool beforeLower = i > 0 && name[i - 1] != '_' && i + 1 < name.size() && std::islower(static_cast<unsigned char>(name[i + 1]));
        if (isUpper && (afterLower || beforeLower)) snake += '_';
        snake += char(std::tolower(static_cast<unsigned char>(name[i])));
    }
    return snake;
}

#include "engine/app/play_words.h"

#include <algorithm>
#include <stdexcept>

namespace {
constexpr size_t likeness = 4;  // letters in common

std::string Complaint(const std::string& what, const std::string& found) {
    return "expected " + what + (found.empty() ? "" : ", not \"" + found + "\"");
}

std::string Lower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), [](unsigned char letter) { return char(std::tolower(letter)); });
    return lower;
}

bool IsLike(std::string_view known, const std::string& found) {
    return !found.empty() && Lower(known).find(Lower(found).substr(0, likeness)) != std::string::npos;
}
}  // namespace

std::string PlayWords::Rest() {
    std::string rest;
    std::getline(words_ >> std::ws, rest);
    return rest.substr(0, rest.find_last_not_of(" \t\r") + 1);
}

void PlayWords::Expected(const std::string& what, const std::string& found) { throw std::runtime_error(Complaint(what, found)); }

void PlayWords::Expected(const std::string& what, const std::string& found, const EnumTable& known) {
    std::string alike;
    for (auto& entry : known.Entries())
        if (IsLike(entry.name, found)) alike += (alike.empty() ? "; there is " : ", ") + std::string(entry.name);
    throw std::runtime_error(Complaint(what, found) + alike);
}

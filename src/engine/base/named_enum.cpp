#include "engine/base/named_enum.h"

#include <charconv>

#include "engine/base/letters.h"

EnumTable::EnumTable(std::string_view type, std::string_view declaration) : type_(type) {
    int next = 0;
    while (!declaration.empty()) {
        auto comma = declaration.find(',');
        auto item = declaration.substr(0, comma);
        declaration = comma == declaration.npos ? std::string_view() : declaration.substr(comma + 1);
        auto equals = item.find('=');
        auto name = Trim(item.substr(0, equals));
        if (name.empty()) continue;  // a comma may close the list
        if (equals != item.npos) {
            auto value = Trim(item.substr(equals + 1));
            std::from_chars(value.data(), value.data() + value.size(), next);
        }
        entries_.push_back({name, next++});
    }
}

std::string_view EnumTable::NameOf(int value) const {
    // Nearly every enumeration counts from 0 without a gap.
    if (value >= 0 && value < int(entries_.size()) && entries_[size_t(value)].value == value) return entries_[size_t(value)].name;
    for (auto& entry : entries_)
        if (entry.value == value) return entry.name;
    return {};
}

std::optional<int> EnumTable::ValueOf(std::string_view name) const {
    for (auto& entry : entries_)
        if (entry.name == name) return entry.value;
    return std::nullopt;
}

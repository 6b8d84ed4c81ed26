// What the archive of a profile holds: its members in their order, each with the key it is kept under. Writing, reading
// and checking follow from this table.
#pragma once
#include <climits>
#include <span>
#include <string_view>

#include "engine/base/named_enum.h"

struct ArchiveMember {
    enum Form {
        Whole,       // a number within its limits
        Text,        // as it is stored: dates, lists of their owners
        TextOrNone,  // the same, where an empty one says that there is nothing: a bag, say
        Name,        // one of its kind
        Each,        // a number for each of its kind, by name or in their order
        EachNamed,   // the same, only by name
        EachDecimal,
        EachText,
        OpenWhole,  // for all to read in the archive, from here on
        OpenText,
        OpenMark  // whether there is such a key
    };
    std::string_view name;
    Form form;
    std::string_view key;              // of a kind, '*' stands for its name
    std::string_view otherwise = "0";  // "now" and "yesterday" are dates; in texts of a kind '*' stands for its name
    const EnumTable* kind = nullptr;
    int least = INT_MIN, most = INT_MAX;

    bool IsHidden() const { return form < OpenWhole; }
    bool IsList() const { return form >= Each && form <= EachText; }
};

std::span<const ArchiveMember> ArchiveMembers();

// All other keys that the game stores: they stay on this machine. A new key belongs to the one or to the other.
std::span<const std::string_view> StayHere();

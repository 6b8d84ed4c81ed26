// The id of a text about one value of an enumeration: TextId(AlterType::Nova, "_Info") is "AlterType_Nova_Info".
#pragma once
#include "engine/base/named_enum.h"

template <NamedEnum E>
std::string TextId(E value, std::string_view suffix = "") {
    return std::string(TableOf(E{}).Type()) + "_" + NameOf(value) + std::string(suffix);
}

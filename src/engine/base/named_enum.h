// Enumerations whose names the program knows: stored keys, text ids and data files hold the names.
#pragma once
#include <concepts>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The names and values of one enumeration, in the order of their declaration.
class EnumTable {
public:
    EnumTable(std::string_view type, std::string_view declaration);

    struct Entry {
        std::string_view name;
        int value;
    };
    std::string_view Type() const { return type_; }
    std::span<const Entry> Entries() const { return entries_; }
    std::string_view NameOf(int value) const;  // empty when no entry has the value
    std::optional<int> ValueOf(std::string_view name) const;

private:
    std::string_view type_;
    std::vector<Entry> entries_;
};

// Declares an enumeration with int values; an entry may carry its own value, as in `Second = 5`.
// Stands at namespace level.
#define NAMED_ENUM(Name, ...)                              \
    enum class Name : int { __VA_ARGS__ };                 \
    inline const EnumTable& TableOf(Name) {                \
        static const EnumTable table(#Name, #__VA_ARGS__); \
        return table;                                      \
    }

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
    { TableOf(e) } -> std::same_as<const EnumTable&>;
};

template <NamedEnum E>
std::string NameOf(E value) {
    return std::string(TableOf(E{}).NameOf(int(value)));
}

// The value of that name, or nothing when there is none.
template <NamedEnum E>
std::optional<E> Parse(std::string_view name) {
    auto value = TableOf(E{}).ValueOf(name);
    return value ? std::optional<E>(E(*value)) : std::nullopt;
}

template <NamedEnum E>
E Parse(std::string_view name, E otherwise) {
    return Parse<E>(name).value_or(otherwise);
}

// The value of the same name in another enumeration.
template <NamedEnum To, NamedEnum From>
std::optional<To> Convert(From value) {
    return Parse<To>(TableOf(From{}).NameOf(int(value)));
}

template <NamedEnum E>
int CountOf() {
    return int(TableOf(E{}).Entries().size());
}

// Every value in the order of declaration, a closing `Total` included.
template <NamedEnum E>
std::vector<E> ValuesOf() {
    std::vector<E> values;
    for (auto& entry : TableOf(E{}).Entries()) values.push_back(E(entry.value));
    return values;
}

// IsOneOf(kind, MonsterType::Prince, MonsterType::Princess)
#pragma once

template <class T, class... Others>
constexpr bool IsOneOf(const T& value, const Others&... others) {
    return ((value == others) || ...);
}

// One state of a profile as the archive holds it: the texts of its members by their names. What is missing is left as it
// is when the state is restored.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "core/by_kind.h"
#include "heroes/player_type.h"

class UserData {
public:
    static constexpr int Version = 1;

    static UserData OfProfile();
    static std::optional<UserData> Read(const std::string& archive);  // nothing when it is no record
    std::string ToJson() const;
    void Restore() const;  // writes what is sound into the stores

    int Number(std::string_view member) const;  // 0 when there is none
    int64_t PlaySeconds() const;
    ByKind<PlayerType, int> PlayerUnlock() const;

private:
    std::map<std::string, std::string, std::less<>> texts_;
};

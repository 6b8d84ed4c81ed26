// Whom a call at the fire may bring: heroes who haven't joined, and those who can still grow. Special ones come rarely,
// the weekly ones never.
#pragma once
#include <optional>

#include "engine/base/list.h"
#include "heroes/player_type.h"

struct HeroCall {
    List<PlayerType> normal, special;

    static HeroCall Now();
    bool IsEmpty() const { return normal.empty() && special.empty(); }
    float SpecialRate() const;  // percent
    PlayerType Draw() const;
};

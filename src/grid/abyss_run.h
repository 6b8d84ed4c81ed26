// The run into the abyss that was kept at its last fire and can be gone on with.
#pragma once
#include <string>
#include <vector>

#include "relics/alter_type.h"
#include "relics/synergy_type.h"

struct AbyssRun {
    int stage = 0, floor = 0;  // floor: the rooms that lie behind the hero, for display
    std::string date;          // when it was kept
    std::vector<AlterType> relics;
    std::vector<SynergyType> synergies;
    std::vector<SynergyType> byCard;  // those of them that the white card has granted: they need no relics

    static bool IsKept();
    static AbyssRun Kept();
    static void Forget();
    void Keep() const;
    int Price() const;  // of going on with it
};

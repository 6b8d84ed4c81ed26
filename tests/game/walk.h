// A walk through a hall in which happens what a run brings: blows and kills, traps and finds, a door, a fall. What a player
// notices of a relic, a companion or a hero is how it differs from the same walk without it.
//
//     auto usual = Take(), other = Take([] { Relics().AlterOn(AlterType::Spoon); });
//     Compare(usual, other)   tells "holds: damage +3, shield +3; strikes: foe 1 lost +9"
#pragma once
#include "engine/base/luck.h"
#include "game/small_room.h"
#include "game/told.h"

class Walk : public SmallRoom {
protected:
    using Findings = std::vector<std::map<std::string, int>>;  // after each part of the walk
    Findings Take(const std::function<void()>& begin = [] {});
    Findings TakeAs(PlayerType hero, int level, int ultimate = 0);  // 1 or 2
    static std::string Compare(const Findings& usual, const Findings& other);

    std::map<std::string, std::string>* counts = nullptr;  // what each part leaves in the stores, if anybody asks

private:
    Findings Go(PlayerType hero, const std::function<void()>& begin);

    Luck luck_;
};

// Companions that join in when the hero strikes.
#pragma once
#include "loot/pet_talent.h"

struct Victim;

// Strikes along with some of his blows, for a part of his damage.
class PetStrike : public PetTalent {
public:
    void Attack(Ref<Character> target) override;

private:
    void Strike(const Victim& victim);

    float attackRate = 100;                // percent of his blows
    float leastRate = 0, mostRate = 0.3f;  // of his damage
    bool strikesAll = false;               // in the room, whomever he has struck

    FIELDS(attackRate, leastRate, mostRate, strikesAll)
};

// Blows his victim a cell away.
class PetPush : public PetTalent {
public:
    void Attack(Ref<Character> target) override;

private:
    float palmLeafFanRate = 10;  // percent of his blows

    FIELDS(palmLeafFanRate)
};

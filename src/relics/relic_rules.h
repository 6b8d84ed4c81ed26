// What each relic and synergy changes at once when it comes, and what of that it takes along when it goes.
#pragma once
#include <functional>
#include <vector>

#include "relics/alter_type.h"
#include "relics/synergy_type.h"

class BuffDebuffManager;

struct RelicStep {
    std::function<void(BuffDebuffManager&)> on, off;  // either may be missing
};

struct RelicRule {
    std::vector<RelicStep> steps;
    std::vector<SynergyType> notOfferedWith;  // while one of these is formed,
    bool worksNotEither = false;              // and then it does nothing if it comes all the same
};

const RelicRule& RuleOf(AlterType relic);
const RelicRule& RuleOf(SynergyType synergy);

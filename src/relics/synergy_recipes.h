// Which relics form which synergy.
#pragma once
#include <functional>
#include <optional>

#include "engine/base/list.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

struct SynergyRecipe {
    List<AlterType> relics;             // all of them, in the order in which they are used up
    AlterType card = AlterType::Total;  // may stand in for one of the relics
    bool cardTakesThePlace = false;     // is used up in the turn of the relic that it replaces, instead of last
    List<AlterType> oneOf;              // and any one of these
    List<SynergyType> synergies;        // and these synergies, which end
    enum class Where { Everywhere, NotInArcade, NotWithShackles } where = Where::Everywhere;

    // The relics that form the synergy, in the order in which they are used up; nothing when some are missing.
    // `copies` tells how many of a relic are held. The synergies and the place are the caller's to test.
    std::optional<List<AlterType>> Match(const std::function<int(AlterType)>& copies) const;
};

// Empty for the synergies that form in a way of their own: `Buffet` by a count, `RevengeIncarnation` by a death.
const SynergyRecipe& RecipeOf(SynergyType synergy);

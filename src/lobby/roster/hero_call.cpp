#include "lobby/roster/hero_call.h"

#include "core/profile/infomation.h"
#include "engine/base/random.h"
#include "lobby/roster/hero_classes.h"

namespace {
constexpr float specialShare = 11;  // percent, if there were as many of them as of the others

template <NamedEnum Class>
List<PlayerType> Callable() {
    auto& profile = *Singletons::infomation;
    List<PlayerType> heroes;
    for (Class kind : KindsOf<Class>()) {
        PlayerType hero = *Convert<PlayerType>(kind);
        if (!profile.playerUnlock[hero] || profile.playerLevel[hero] < Infomation::maxLevel) heroes.push_back(hero);
    }
    return heroes;
}
}  // namespace

HeroCall HeroCall::Now() { return {Callable<NormalPlayerType>(), Callable<SpecialPlayerType>()}; }

float HeroCall::SpecialRate() const {
    if (special.empty()) return 0;
    return normal.empty() ? 100 : specialShare * float(special.size()) / float(normal.size());
}

PlayerType HeroCall::Draw() const {
    bool isSpecial = !special.empty() && (normal.empty() || Random::Chance(SpecialRate()));
    return Random::Pick(isSpecial ? special : normal);
}

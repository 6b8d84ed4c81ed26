#include "lobby/roster/hero_slot.h"

#include "core/profile/infomation.h"
#include "ui/icons.h"

COMPONENT(HeroSlot)

namespace {
// A star for whoever is fully grown; the medals show through it. A hardcore medal alone isn't enough.
const char* MarkOf(PlayerType hero) {
    auto& profile = *Singletons::infomation;
    auto& medals = profile.playerMedal[hero];
    bool isGrown = profile.playerLevel[hero] >= Infomation::maxLevel;
    if (isGrown && medals[MedalType::Hardcore]) return "mark_hardcore_star";
    if (medals[MedalType::Royal]) return isGrown ? "mark_royal_star" : "mark_royal";
    return isGrown ? "mark_star" : nullptr;
}
}  // namespace

void HeroSlot::Show(PlayerType kind, bool withAbyssLevel) {
    auto& profile = *Singletons::infomation;
    bool hasJoined = profile.playerUnlock[kind] != 0;
    hero->sprite = GetHeroSprite(kind, profile.playerSkin[kind]);
    hero->Color(hasJoined ? Color::White : unknown);
    const char* sign = hasJoined ? MarkOf(kind) : nullptr;
    medalMark->object().Switch(sign);
    if (sign) medalMark->sprite = sign;
    abyssLevel->object().Switch(withAbyssLevel);
    abyssLevel->text = std::to_string(profile.playerAbyssLevel[kind]);
}

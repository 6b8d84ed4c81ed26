#include "lobby/hero_slot.h"

#include "ui/icons.h"

COMPONENT(HeroSlot)

namespace {
constexpr Color unknown{0.2f, 0.2f, 0.2f, 1};
}

void HeroSlot::Show(PlayerType kind, bool hasJoined) {
    hero->sprite = GetHeroSprite(kind);
    hero->Color(hasJoined ? Color::White : unknown);
}

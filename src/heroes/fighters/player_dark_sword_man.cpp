#include "heroes/fighters/player_dark_sword_man.h"

#include "core/pools/object_pool_manager.h"
#include "engine/base/random.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(Player_DarkSwordMan)
COMPONENT(Player_DarkSwordMan_Attack)

namespace {
constexpr LevelGrant levels[] = {
    {.shield = 1}, {.shield = 1, .shieldRate = 1}, {.shieldRate = 1}, {.attack = 1, .shieldRate = 1}, {.attack = 2, .shieldRate = 2}};
constexpr float shieldChance = 10;
}  // namespace

void Player_DarkSwordMan::LevelInit() {
    Grant(levels);
    Player::LevelInit();
}

// His ultimates feed on whom the skill kills.
void Player_DarkSwordMan_Attack::Killed(Ref<Character> target, const Blow& blow) {
    if (blow.kind != Blow::Skill) return;
    auto& relics = *Singletons::buffDebuffManager;
    if (Hero().HasUltimateA() && !relics.Has(AlterType::SoulCage) && !relics.Has(SynergyType::SoulExplosion))
        relics.SoulCageActive(target->object().Position());
    if (Hero().HasUltimateB() && Random::Chance(shieldChance)) Hero().Gain({.shield = 1});
}

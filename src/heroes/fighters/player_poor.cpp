#include "heroes/fighters/player_poor.h"

COMPONENT(Player_Poor)
COMPONENT(Player_Poor_Attack)

namespace {
constexpr LevelGrant levels[] = {
    {}, {}, {}, {}, {.hp = 2, .shield = 2, .attack = 2, .shieldRate = 5, .attackDelayRate = 0.9f, .moveSpeedRate = 1.1f}};
constexpr int maxAlterUseCount = 3;  // with his first ultimate, every third relic stays with him
}  // namespace

void Player_Poor::LevelInit() {
    alterUseCount = 0;
    Grant(levels);
    Player::LevelInit();
}

bool Player_Poor::KeepsRelics(int next) const { return HasUltimateA() && next == 1 && alterUseCount == maxAlterUseCount - 1; }
void Player_Poor::RelicComes() {
    if (HasUltimateA()) alterUseCount = (alterUseCount + 1) % maxAlterUseCount;
}

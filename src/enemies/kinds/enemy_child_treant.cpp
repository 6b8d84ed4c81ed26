#include "enemies/kinds/enemy_child_treant.h"

#include "run/game_manager.h"

COMPONENT(Enemy_ChildTreant)

namespace {
constexpr float songTime = 1;  // a part of the pause between two
}  // namespace

void Enemy_ChildTreant::Enable() {
    Enemy::Enable();
    Run(&Enemy_ChildTreant::HPRecovery);
}

// The animation heals.
Routine Enemy_ChildTreant::HPRecovery() {
    co_await Until([] { return Singletons::gameManager->FloorStart; });
    co_await Seconds(Data().attackFirstWaitTime);
    while (ExistHP()) {
        co_await Until([this] { return !IsHeld(); });
        thisAnimator->Bool("Attack", true);
        co_await Seconds(std::max(GetAttackDelay() - songTime, songTime));
    }
}

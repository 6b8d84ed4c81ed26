#include "grid/traps/trap_fire.h"

#include "core/pools/object_pool_manager.h"
#include "grid/traps/trap_projectile.h"
#include "run/game_manager.h"

namespace {
constexpr float warningTime = 0.5f;
}

void Trap_Fire::Enable() { Run(&Trap_Fire::ArrowAttackCoroutine); }

Routine Trap_Fire::ArrowAttackCoroutine() {
    co_await Until([] { return Singletons::gameManager->FloorStart; });
    co_await Seconds(_arrowStartDelay);
    for (;;) {
        co_await Seconds(std::max(_arrowTime - warningTime, 0.0f));
        Warn(true);
        co_await Seconds(std::min(_arrowTime, warningTime));
        Warn(false);
        co_await Volley();
    }
}

void Trap_Fire::Shoot(Direction direction) {
    Singletons::objectPoolManager->PopFromPool(_arrowType, object().Position(), [&](Object& shot) {
        auto projectile = shot.Get<TrapProjectile>();
        projectile->trap = this;
        projectile->SetDirection(direction);
    });
}

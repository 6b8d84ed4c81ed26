#include "heroes/satellite.h"

#include "characters/player.h"
#include "core/my_math.h"
#include "enemies/enemy.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

COMPONENT(Satellite)

namespace {
constexpr float turnTime = 5;              // seconds for a whole turn
}

void Satellite::Enable() {
    touched_.clear();
    object().LocalRotation(0);
    Run(&Satellite::AttackCoroutine);
}

void Satellite::Update() { object().LocalRotation(object().LocalRotation() - 360 * Time::Delta() / turnTime); }

void Satellite::ContactEnter(Collider& other) {
    if (auto enemy = other.object().Get<Enemy>()) touched_.AddOnce(enemy);
}
void Satellite::ContactExit(Collider& other) {
    if (auto enemy = other.object().Get<Enemy>()) touched_.Remove(enemy);
}

Routine Satellite::AttackCoroutine() {
    auto& relics = *Singletons::buffDebuffManager;
    for (;;) {
        co_await Until([this] { return !touched_.empty() && Singletons::gameManager->FloorStart; });
        int damage = MyMath::Math::CeilToInt(relics.data.SatelliteAttackDamageRate * float(relics.curPlayer->GetDamage()));
        for (auto& enemy : List(touched_))
            if (enemy && enemy->thisEnemy->IsAttackAble()) enemy->SufferTrap(damage);
        co_await Seconds(relics.data.SatelliteAttackDelay);
    }
}

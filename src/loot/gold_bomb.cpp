// Gold that explodes: it must be taken in time, or hurts the enemies about it.
#include "bosses/boss_ghost_core.h"
#include "characters/player.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "loot/item.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

namespace {
constexpr float fuseTime = 3;
constexpr int reach = 2;

int Strength(int gold) { return gold <= 5 ? 1 : gold <= 50 ? 2 : gold <= 100 ? 3 : 4; }

bool IsInCross(const Node& middle, int x, int y) {
    return (y == middle.y && std::abs(x - middle.x) <= reach) || (x == middle.x && std::abs(y - middle.y) <= reach);
}

void Hit(Character& target, int damage) {
    if (target.IsBlinkTrap || target.IsImmotal) return;
    target.BlinkTrap(0);
    target.TakeDamage(damage);
}
}  // namespace

Routine Item::GoldBombAct() {
    co_await Until([this] { return onGround; });
    int attack = Singletons::gameManager->CurPlayer()->GetDamage(), damage = attack * Strength(itemValue);
    if (Singletons::buffDebuffManager->Has(SynergyType::Squandering))
        damage = MyMath::Math::CeilToInt(Singletons::buffDebuffManager->data.SquanderingDamageRate * float(attack));
    else
        co_await Seconds(fuseTime);
    Explode(damage);
}

void Item::Explode(int damage) {
    ShowAt(Particles::GoldBomb, object().Position());
    Sound(&SoundClips::novaSFX);
    auto& room = *Singletons::gridManager->curMap;
    if (auto cell = Singletons::gridManager->GetNode(object().Position())) {
        // The dead leave these lists.
        for (auto& enemy : List(room.enemyList))
            if (enemy && enemy->ThisNode && IsInCross(*cell, enemy->ThisNode->x, enemy->ThisNode->y) && enemy->IsAttackAble())
                Hit(*enemy, damage);
        for (auto& ghost : List(room.ghostList))
            if (ghost && ghost->ThisNode && IsInCross(*cell, ghost->ThisNode->x, ghost->ThisNode->y)) Hit(*ghost, damage);
        if (auto core = room.ghostCore) {
            Vec2 place = core->object().Position();
            if (core->Ghost() && IsInCross(*cell, int(place.x), int(place.y))) Hit(*core->Ghost(), damage);
        }
    }
    ReturnToPool();
}

#include "enemies/kinds/enemy_healing.h"

#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/content/template.h"
#include "grid/grid_manager.h"

COMPONENT(EnemyHealing)

void EnemyHealing::Create() { _enemy = object().GetAbove<Enemy>(); }

void EnemyHealing::Healing() {
    auto& room = *Singletons::gridManager->curMap;
    for (auto& living : {List(room.enemyList), List(room.ghostList)})
        for (auto& target : living)
            if (target) Heal(*target);
}

void EnemyHealing::Heal(Enemy& target) {
    if (&target != _enemy.Raw()) {
        target.Heal(target.MaxHP);
        ShowAt(Particles::Heal, target.object().Position());
    }
    if (_enemy->enemyType != MonsterType::AbyssBringer) return;
    if (!target.abyssBarrior) target.abyssBarrior = MakeObject("effects/abyss_barrior", &target.object());
    target.abyssBarrior->SwitchOn();
}

#include "enemies/warning.h"

#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy_melee.h"
#include "grid/tile.h"

Warning::Warning(const List<Shared<Node>>& cells) {
    for (auto& cell : cells)
        if (!cell->tile->IsBlockedTile()) Show(cell->position);
    if (!marks_.empty()) Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->dangerSFX);
}

Warning::Warning(const Enemy_Melee& enemy) : kind_(Particles::AttackWait) {
    if (!enemy.warns || enemy.Data().attackWaitTime <= 0) return;
    Show(enemy.object().Position() + Vec2(0, enemy.Data().height));
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->alertSFX);
}

void Warning::Show(Vec2 place) { marks_.push_back(Singletons::objectPoolManager->PopFromPool(kind_, place)); }

Warning::~Warning() {
    for (auto& mark : marks_)
        if (mark && Singletons::objectPoolManager) Singletons::objectPoolManager->PushToPool(kind_, *mark);
}

#include "enemies/warning.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy_melee.h"
#include "grid/tile.h"
#include "run/game_manager.h"

// The hero covers the mark that matters most to him, so there a frame lies over him as well.
Warning::Warning(const List<Shared<Node>>& cells) {
    Shared<Node> hero = Singletons::gameManager->CurPlayer()->ThisNode;
    for (auto& cell : cells) {
        if (cell->tile->IsBlockedTile()) continue;
        Show(Particles::Alert, cell->position);
        if (hero && cell->index == hero->index) Show(Particles::AlertFrame, cell->position);
    }
    if (!marks_.empty()) Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->dangerSFX);
}

Warning::Warning(const Enemy_Melee& enemy) {
    if (!enemy.warns || enemy.Data().attackWaitTime <= 0) return;
    Show(Particles::AttackWait, enemy.object().Position() + Vec2(0, enemy.Data().height));
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->alertSFX);
}

void Warning::Show(Particles kind, Vec2 place) {
    marks_.push_back({kind, Singletons::objectPoolManager->PopFromPool(kind, place)});
}

Warning::~Warning() {
    for (auto& mark : marks_)
        if (mark.object && Singletons::objectPoolManager) Singletons::objectPoolManager->PushToPool(mark.kind, *mark.object);
}

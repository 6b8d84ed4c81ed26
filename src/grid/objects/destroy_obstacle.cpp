#include "grid/objects/destroy_obstacle.h"

#include "characters/player.h"
#include "characters/player_move.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "loot/drops.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(DestroyObstacle)

bool DestroyObstacle::IsBreakable() const { return isPot || Singletons::buffDebuffManager->IsHammer; }

Ref<DestroyObstacle> DestroyObstacle::BreakableOn(const Node& cell) {
    auto thing = cell.tile->triggerObj;
    auto obstacle = thing ? thing->Get<DestroyObstacle>() : nullptr;
    return obstacle && obstacle->IsBreakable() ? obstacle : nullptr;
}

void DestroyObstacle::Use(PlayerMove& hero) {
    if (!hero.Hero().isAttackable || !IsBreakable()) return hero.Bump();
    Break();
    hero.RestartCooldowns();
    hero.PlayAttack();
    Singletons::soundManager->PlayOneShotSFX(SoundManager::PlayerAttack(hero.Hero().playerType));
}

void DestroyObstacle::Break() {
    auto& sounds = *Singletons::soundManager;
    sounds.PlayOneShotSFX(isPot ? sounds.potBreakSFX : sounds.stoneBreakSFX);
    Singletons::objectPoolManager->PopFromPool(Particles::StoneBreak, object().Position());
    ItemDrop();
    Singletons::gridManager->GetNode(object().Position())->tile->Clear();
}

void DestroyObstacle::ItemDrop() {
    auto cell = Singletons::gridManager->GetNode(object().Position());
    bool mayDrop = cell->tile->IsItemDropTile() && !Singletons::arcadeManager->IsArcadeMode;
    if (auto* row = mayDrop ? Drops::Draw(dropItemsData) : nullptr)
        Drops::Drop(row->item, row->itemMinCount, row->itemMaxCount, cell->position);
    Singletons::gridManager->curMap->destroyObstacleList.Remove(object());
    object().Destroy();
}

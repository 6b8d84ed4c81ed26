#include "heroes/second_shadow.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/effects/victims.h"
#include "run/game_manager.h"

COMPONENT(SecondShadow)

void SecondShadow::Enable() {
    cell_ = Singletons::gridManager->GetNode(object().Position());
    shadowRenderer->sprite = Singletons::gameManager->CurPlayer()->thisRenderer->sprite;
    shadowRenderer->order = 999 - 10 * cell_->y;  // below whoever stands there
}

void SecondShadow::ShadowAttack(const Shared<Node>& target, Direction direction) {
    attackNode_ = nullptr;
    for (Direction side : straightWays) {
        auto beside = cell_->GetNode(side);
        if (!beside) continue;
        bool isTarget = target && beside->index == target->index, isEnemy = beside->tile->IsCharacter();
        if (!isTarget && (!isEnemy || attackNode_)) continue;
        attackNode_ = beside;
        direction = side;
        if (isTarget) break;
    }
    shadowRenderer->flipX = direction == Direction::Right;
    shadowAnimator->Float("Direction", float(int(direction)));
    shadowAnimator->Bool("Attack", true);
}

void SecondShadow::Hit() {
    if (!attackNode_) return;
    for (auto& victim : Victims(*attackNode_, Shapes::Square(0)))
        if (victim.Suffer(Singletons::gameManager->CurPlayer()->GetDamage())) ShowAt(Particles::Slash_04, victim.Place());
}

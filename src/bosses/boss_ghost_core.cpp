#include "bosses/boss_ghost_core.h"

#include "engine/animation/animation_end.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(Boss_Ghost_Core)

void Boss_Ghost_Core::Create() { ghost_ = object().GetAbove<Character>(); }
void Boss_Ghost_Core::Enable() { SetRedEye(Singletons::buffDebuffManager->Has(AlterType::RedEye)); }
void Boss_Ghost_Core::SetRedEye(bool on) { object().GetBelow<SpriteRenderer>()->seenInDark = on; }

void Boss_Ghost_Core::TakeCell(Shared<Node> cell, Object& onIt) {
    LeaveCell();
    cell_ = cell;
    cell_->tile->Put(TileTrigger::Obstacle, onIt);
    object().Position(cell_->position);
    object().GetBelow<SpriteRenderer>()->order = Character::OrderOf(cell_->y);
}

void Boss_Ghost_Core::LeaveCell() {
    if (cell_) cell_->tile->Clear();
    cell_ = nullptr;
}

Routine Boss_Ghost_Core::Break() {
    LeaveCell();
    auto animator = object().Get<Animator>();
    animator->Bool("Die", true);
    co_await AnimationEnd(animator, "Die");
}

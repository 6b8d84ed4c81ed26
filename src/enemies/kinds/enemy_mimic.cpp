#include "enemies/kinds/enemy_mimic.h"

#include "characters/player.h"
#include "engine/animation/animation_end.h"
#include "engine/objects/layers.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

COMPONENT(Enemy_Mimic)

namespace {
constexpr float showsItself = 0.6f;        // seconds before it snaps at the hero
}

// One that was awake when the hero left has dozed off: it stands there, and its lid stays open.
void Enemy_Mimic::Enable() {
    Enemy::Enable();
    if (_isOpen || !ThisNode) return;
    ThisNode->tile->character = nullptr;
    thisAnimator->Play("Closed");
}

void Enemy_Mimic::WakeUp() {
    if (_isOpen || !ExistHP()) return;
    _isOpen = true;
    ThisNode->tile->Clear();
    ThisNode->tile->character = this;
    object().tag = "Enemy";
    object().layer = Layers::Named("Enemy");
    if (Singletons::buffDebuffManager->IsRedEye) SetRedEye(true);
    Singletons::gridManager->curMap->enemyList.AddOnce(this);
    Run(&Enemy_Mimic::OpenAttack);
}

Routine Enemy_Mimic::OpenAttack() {
    thisAnimator->Play("OpenAttack");
    auto hero = Singletons::gameManager->CurPlayer();
    for (auto side : {Direction::Up, Direction::Down, Direction::Left, Direction::Right})
        if (ThisNode->GetNode(side) == hero->ThisNode) {
            Direction(side);
            co_await Seconds(showsItself);
            break;
        }
    co_await AnimationEnd(thisAnimator, "OpenAttack");
    Hunt();
}

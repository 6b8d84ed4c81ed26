// The hero's end: his ways back, and his falls.
#include "characters/player.h"
#include "core/follow_camera.h"
#include "core/game_manager.h"
#include "core/infomation.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "core/transition_manager.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "ui/ui_manager.h"
#include "ui/windows/revive_popup.h"

namespace {
constexpr int revivesOffered = 5, revivesInArcade = 2;
enum ReviveAnswer { None, GivesUp, Revives };
}  // namespace

Routine Player::AfterDeath() {
    bool gaveUp = Singletons::infomation->BeHit == "GiveUp";
    int hp = gaveUp ? 0 : Singletons::buffDebuffManager->Revival();
    int offered = Singletons::arcadeManager->IsArcadeMode ? revivesInArcade : revivesOffered;
    if (!hp && !gaveUp && ReviveCount < offered) {
        IsRevive = None;
        Singletons::uiManager->reviveOffer->OpenRevivePopup();
        co_await While([this] { return IsRevive == None; });
        if (IsRevive == Revives) {
            hp = reviveHP;
            ++ReviveCount;
        }
    }
    if (hp && IsDrop) {
        co_await While([this] { return Tweens::Any(object()); });
        if (!LandOnReturnCell()) hp = 0;
    }
    if (!hp) {
        GameOver();
        co_return;
    }
    ThisNode->tile->TileTrigger = ThisNodeTrigger;
    co_await Revive(hp);
}

void Player::GameOver() {
    if (PrevNode) PrevNode->tile->TileTrigger = PrevNodeTrigger;
    if (ThisNode) ThisNode->tile->character = nullptr;
    Singletons::uiManager->bossHPGaugeObject->SwitchOff();
    Singletons::soundManager->BGMPlay({});
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->gameOverSFX);
    Singletons::gameManager->FloorStart = false;
    Singletons::transitionManager->Run(&TransitionManager::ResultStart);
}

// Where a fallen hero comes back: whence he came, beside the pit, at the entrance, or else on any free floor.
Shared<Node> Player::ReturnCell() const {
    auto spawnAround = [](const Shared<Node>& cell) -> Shared<Node> {
        for (auto& side : {cell->GetUpperNode(), cell->GetUnderNode(), cell->GetLeftNode(), cell->GetRightNode()})
            if (side && side->tile->IsSpawnTile()) return side;
        return nullptr;
    };
    if (PrevNode && PrevNode->tile->IsSpawnTile()) return PrevNode;
    if (ThisNode)
        if (auto beside = spawnAround(ThisNode)) return beside;
    auto& grid = *Singletons::gridManager;
    if (auto entrance = grid.GetNode(grid.curMap->prevPosition)) {
        if (entrance->tile->IsFloorTile()) return entrance;
        if (auto beside = spawnAround(entrance)) return beside;
    }
    for (auto& cell : grid.curMap->floorList)
        if (cell->tile->IsSpawnTile()) return cell;
    return nullptr;
}

bool Player::LandOnReturnCell() {
    if (PrevNode) PrevNode->tile->TileTrigger = PrevNodeTrigger;
    auto cell = ReturnCell();
    if (!cell) return false;
    StandOn(cell);
    object().Position(cell->position);
    SortBelow();
    thisRenderer->sortingLayer = SortingLayer::Character;
    for (auto& shackle : shacklesRenderer) shackle->sortingLayer = SortingLayer::Character;
    Singletons::followCamera->Switch(true);
    IsDrop = false;
    BoxCollider2D->Switch(true);
    return true;
}

void Player::Drop() {
    Singletons::followCamera->Switch(false);
    Character::Drop();
}

Routine Player::DropCoroutine() {
    co_await While([this] { return Tweens::Any(object()); });
    BoxCollider2D->Switch(false);
    if (!Singletons::buffDebuffManager->IsFeather) {
        ++Singletons::gameManager->stageMistake;
        if (!IsImmotal && !BlocksFall()) {
            Singletons::infomation->BeHit = "Drop";
            attackedEnemy = nullptr;
            TakeDamage(Singletons::gameManager->dropDamage);
        }
    }
    Blink(1);
    for (auto& shackle : shacklesRenderer) shackle->sortingLayer = SortingLayer::Drop;
    co_await Sink();
    // If the fall has killed him, his death decides what comes next.
    if (!ExistHP()) co_return;
    if (!LandOnReturnCell()) {
        Kill();
        co_return;
    }
    Blink(1);
}

bool Player::BlocksFall() {
    if (!UsesBarrier(Singletons::gameManager->dropDamage)) return false;
    Singletons::objectPoolManager->PopFromPool(Particles::PerfectShield, object().Position());
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->shieldSFX);
    return true;
}

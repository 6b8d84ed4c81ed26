#include "bosses/boss_hand.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "enemies/enemy_attack.h"
#include "enemies/enemy_move.h"
#include "enemies/melee_states.h"
#include "enemies/warning.h"
#include "engine/animation/animation_end.h"
#include "engine/base/finally.h"
#include "engine/time/tween.h"
#include "grid/tile.h"
#include "run/follow_camera.h"
#include "run/game_manager.h"

#include <glm/geometric.hpp>

COMPONENT(Boss_Hand)

namespace {
constexpr float aimTime = 1, dashTime = 0.5f, beamStep = 0.1f;
constexpr int beamChecks = 10, blowShake = 2;

// How the picture of a beam, which points left, is turned.
float TurnOf(Direction direction) {
    switch (direction) {
        case Direction::Up: return 270;
        case Direction::Down: return 90;
        case Direction::Right: return 180;
        default: return 0;
    }
}
}  // namespace

// It isn't the boss itself, wherever it fights.
void Boss_Hand::Enable() {
    Enemy_LongDistance::Enable();
    Direction(dashes ? ::Direction::Left : ::Direction::Right);
    Run(&Boss_Hand::SkillCoroutine);
}

void Boss_Hand::Rise() {
    object().Position(initPosition);
    SetHP(MaxHP);
    object().SwitchOn();
    Run(&Boss_Hand::Grow);
}

Routine Boss_Hand::Grow() {
    auto immortal = IsImmotal.During(ProtectedBy::Skill);
    thisAnimator->Play("Appear");
    co_await AnimationEnd(thisAnimator, "Appear");
}

// Whoever steps into its line draws it out of whatever else it does.
bool Boss_Hand::MayAct() const {
    if (IsHeld()) return false;
    bool isReady = thisEnemyMove->Moveable && (thisStateMachine.Is(MeleeStates::idle) || thisStateMachine.Is(MeleeStates::targetting));
    const Player& hero = *Singletons::gameManager->CurPlayer();
    Vec2 offCell = hero.object().Position() - hero.ThisNode->position;
    bool isLinedUp = (hero.ThisNode->x == ThisNode->x || hero.ThisNode->y == ThisNode->y) && !hero.isHide &&
                     glm::dot(offCell, offCell) < Infomation::attackDistance;
    return isReady || isLinedUp;
}

Routine Boss_Hand::SkillCoroutine() {
    co_await Until([] { return Singletons::gameManager->FloorStart; });
    while (ExistHP() && Singletons::gameManager->FloorStart) {
        co_await Seconds(skillTime);
        co_await Until([this] { return MayAct(); });
        StandStill();
        co_await Until([this] { return thisEnemyMove->Moveable; });
        auto path = Aim();
        if (path.empty()) {
            thisStateMachine.ChangeState(MeleeStates::idle);
            continue;
        }
        auto struck = path;
        if (dashes)
            for (auto& cell : SquareAbout(*path.back())) struck.push_back(cell);
        {
            Warning warning(struck);
            thisAnimator->Bool("Charge", true);
            Finally released([this] { thisAnimator->Bool("Charge", false); });
            co_await Seconds(aimTime);
        }
        if (dashes)
            Run(&Boss_Hand::Dash, path);
        else
            co_await Beam(path);
    }
}

List<Shared<Node>> Boss_Hand::Aim() {
    const Node& hero = *Singletons::gameManager->CurPlayer()->ThisNode;
    if (hero.index == ThisNode->index || (hero.x != ThisNode->x && hero.y != ThisNode->y)) return {};
    if (hero.y == ThisNode->y)
        Direction(hero.x < ThisNode->x ? ::Direction::Left : ::Direction::Right);
    else
        Direction(hero.y > ThisNode->y ? ::Direction::Up : ::Direction::Down);
    List<Shared<Node>> path;
    for (auto cell = ThisNode->GetNode(Direction()); cell && !cell->tile->IsBlockedTile(); cell = cell->GetNode(Direction()))
        path.push_back(cell);
    return path;
}

// Until somebody is in the way. Only where it comes to rest by itself does it strike all about it.
Routine Boss_Hand::Dash(List<Shared<Node>> path) {
    IsImmotal.Take(ProtectedBy::Skill);
    thisAnimator->Bool("Dash", true);
    Finally rests([this] {
        IsImmotal.GiveBack(ProtectedBy::Skill);
        thisAnimator->Bool("Dash", false);
    });
    Ref<Character> met;
    for (size_t i = 0; i < path.size() && !(met = path[i]->tile->character); ++i) {
        thisEnemyMove->TakeCell(path[i]);
        float stepTime = dashTime / float(path.size());
        Tweens::Move(object(), path[i]->position, stepTime).Ease(Ease::Linear);
        co_await Seconds(stepTime);
    }
    Singletons::followCamera->Shake(blowShake);
    Singletons::objectPoolManager->PopFromPool(Particles::ShockWave, ThisNode->position);
    Player& hero = *Singletons::gameManager->CurPlayer();
    if (met ? met == &hero : CanHitHero(SquareAbout(*ThisNode))) thisEnemyAttack->Attack(hero.object().Position());
    thisStateMachine.ChangeState(MeleeStates::idle);
}

Routine Boss_Hand::Beam(List<Shared<Node>> path) {
    thisAnimator->Bool("Laser", true);
    Finally over([this] { thisAnimator->Bool("Laser", false); });
    Singletons::objectPoolManager->PopFromPool(Particles::GuardianLay, path.front()->position).LocalRotation(TurnOf(Direction()));
    for (int i = 0; i < beamChecks; ++i) {
        if (CanHitHero(path)) thisEnemyAttack->Attack(Singletons::gameManager->CurPlayer()->object().Position());
        co_await Seconds(beamStep);
    }
    thisStateMachine.ChangeState(MeleeStates::idle);
}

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
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "grid/objects/destroy_obstacle.h"
#include "grid/ray.h"
#include "grid/tile.h"
#include "run/follow_camera.h"
#include "run/game_manager.h"

#include <glm/geometric.hpp>

COMPONENT(Boss_Hand)

namespace {
constexpr float aimTime = 1, dashTime = 0.5f, beamStep = 0.1f;
constexpr int beamChecks = 10;

Ref<DestroyObstacle> BreakableOn(const Node& cell) {
    auto pot = cell.tile->triggerObj ? cell.tile->triggerObj->Get<DestroyObstacle>() : nullptr;
    return pot && pot->IsBreakable() ? pot : nullptr;
}
}  // namespace

void Boss_Hand::Enable() {
    Boss::Enable();
    Direction(dashes ? ::Direction::Left : ::Direction::Right);
    Run(&Boss_Hand::SkillCoroutine);
}

// Left and right ones are drawn as each other's mirror.
void Boss_Hand::Direction(::Direction value) {
    Boss::Direction(value);
    if (!dashes) thisRenderer->flipX = value == ::Direction::Left;
}

void Boss_Hand::Rise() {
    auto cell = Singletons::gridManager->curMap->NearestCell(initPosition, &Tile::IsFloorTileEnemy);
    object().Position(cell ? cell->position : initPosition);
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
    bool isLinedUp =
        (hero.ThisNode->x == ThisNode->x || hero.ThisNode->y == ThisNode->y) && glm::dot(offCell, offCell) < Infomation::attackDistance;
    return isReady || isLinedUp;
}

Routine Boss_Hand::SkillCoroutine() {
    return Repeat([this] { return skillTime; }, {.waits = [this] { return !MayAct(); }}, [this] { return Strike(); });
}

Routine Boss_Hand::Strike() {
    StandStill();
    co_await Until([this] { return thisEnemyMove->Moveable; });
    auto path = Aim();
    if (path.empty()) {
        thisStateMachine.ChangeState(MeleeStates::idle);
        co_return;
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

List<Shared<Node>> Boss_Hand::Aim() {
    const Node& hero = *Singletons::gameManager->CurPlayer()->ThisNode;
    if (hero.index == ThisNode->index || (hero.x != ThisNode->x && hero.y != ThisNode->y)) return {};
    if (hero.y == ThisNode->y)
        Direction(hero.x < ThisNode->x ? ::Direction::Left : ::Direction::Right);
    else
        Direction(hero.y > ThisNode->y ? ::Direction::Up : ::Direction::Down);
    List<Shared<Node>> path;
    for (auto cell = ThisNode->GetNode(Direction()); cell && (!cell->tile->IsBlockedTile() || BreakableOn(*cell));
         cell = cell->GetNode(Direction()))
        path.push_back(cell);
    return path;
}

// Until somebody is in the way; pots are no hindrance. Only where it comes to rest by itself does it strike all about it.
Routine Boss_Hand::Dash(List<Shared<Node>> path) {
    IsImmotal.Take(ProtectedBy::Skill);
    thisAnimator->Bool("Dash", true);
    Finally rests([this] {
        IsImmotal.GiveBack(ProtectedBy::Skill);
        thisAnimator->Bool("Dash", false);
    });
    Ref<Character> met;
    for (size_t i = 0; i < path.size() && !(met = path[i]->tile->character); ++i) {
        if (auto pot = BreakableOn(*path[i])) pot->Break();
        thisEnemyMove->TakeCell(path[i]);
        float stepTime = dashTime / float(path.size());
        Tweens::Move(object(), path[i]->position, stepTime).Ease(Ease::Linear);
        co_await Seconds(stepTime);
    }
    Singletons::followCamera->Shake(int(ShakeType::Attack));
    ShowAt(Particles::ShockWave, ThisNode->position);
    Player& hero = *Singletons::gameManager->CurPlayer();
    if (met ? met == &hero : CanHitHero(SquareAbout(*ThisNode))) thisEnemyAttack->Attack(hero.object().Position());
    thisStateMachine.ChangeState(MeleeStates::idle);
}

// The first pot stops it.
Routine Boss_Hand::Beam(List<Shared<Node>> path) {
    path.erase(std::ranges::find_if(path, [](auto& cell) { return cell->tile->IsBlockedTile(); }), path.end());
    thisAnimator->Bool("Laser", true);
    Finally over([this] { thisAnimator->Bool("Laser", false); });
    Ray::Show(Particles::GuardianLay, *ThisNode->GetNode(Direction()), Direction());
    for (int i = 0; i < beamChecks; ++i) {
        if (CanHitHero(path)) thisEnemyAttack->Attack(Singletons::gameManager->CurPlayer()->object().Position());
        co_await Seconds(beamStep);
    }
    thisStateMachine.ChangeState(MeleeStates::idle);
}

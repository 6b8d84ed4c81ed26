#include "enemies/enemy_move.h"

#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "grid/a_star.h"
#include "grid/tile.h"

COMPONENT(EnemyMove)

namespace {
constexpr float hopHeight = 0.2f;

Direction DirectionTo(const Node& from, const Node& to) {
    if (to.y > from.y) return Direction::Up;
    if (to.y < from.y) return Direction::Down;
    return to.x < from.x ? Direction::Left : Direction::Right;
}
}  // namespace

void EnemyMove::Create() { _enemy = object().Get<Enemy>(); }

void EnemyMove::Enable() { Interrupt(); }

void EnemyMove::Interrupt() {
    Stop(&EnemyMove::MovePath);
    _enemy->ForceMoving = false;
    EndWalk();
}

void EnemyMove::EndWalk() {
    Moveable = finish_ = true;
    isStop_ = false;
    hopsLeft_ = frogCount;
}

void EnemyMove::StopMoveDie() {
    Stop(&EnemyMove::MovePath);
    Tweens::Kill(object());
    isStop_ = true;
}

bool EnemyMove::Flies() const { return object().tag != "Enemy"; }

List<Shared<Node>> EnemyMove::PathTo(const Node& goal) const {
    int order = Random::Range(0, 2);
    return Flies() ? AStar::FindPathAir(*_enemy->ThisNode, goal, order) : AStar::FindPath(*_enemy->ThisNode, goal, order);
}

int EnemyMove::GetPathCount(const Shared<Node>& cell) {
    if (!cell || !_enemy->ThisNode || cell->index == _enemy->ThisNode->index) return 0;
    int count = PathTo(*cell).Count();
    return count >= 2 ? count : 0;
}

bool EnemyMove::Find(const Shared<Node>& target) {
    if (!target || !_enemy->ThisNode || Tweens::Any(object()) || !finish_ || _enemy->MoveDebuff || _enemy->IsHeld()) return false;
    finish_ = false;
    target_ = target;
    return FindPath();
}

bool EnemyMove::FindPath() {
    auto path = PathTo(*target_);
    if (path.Count() < 2 || !_enemy->ExistHP()) {
        EndWalk();
        return false;
    }
    Run(&EnemyMove::MovePath, path[1]);
    return true;
}

Routine EnemyMove::MovePath(Shared<Node> next) {
    bool isFree = Flies() ? next->tile->IsMovableTileEnemy() : next->tile->IsFloorTileEnemy();
    if (Flies() || isFree) _enemy->Direction(DirectionTo(*_enemy->ThisNode, *next));
    if (!isFree) {
        co_await GoBack();
        EndWalk();
        co_return;
    }
    TakeCell(next);

    float stepTime = 1 / _enemy->GetMoveSpeed();
    bool hops = !Flies() && !glides;
    if (hops) {
        ShowAt(Particles::Jump, object().Position());
        --hopsLeft_;
        if (auto body = object().Child(0)) {
            float ground = body->LocalPosition().y;
            Tweens::LocalMoveY(*body, ground + hopHeight, stepTime / 2).Loops(2, Loop::BackAndForth);
        }
    }
    Moveable = false;
    Tweens::Kill(object());
    Tweens::Move(object(), next->position, stepTime).Ease(Ease::Linear).Then(this, [this] { Moveable = true; });
    bool rests = !hops || hopsLeft_ <= 0;
    if (rests) hopsLeft_ = frogCount;
    co_await Seconds(stepTime + (rests ? _enemy->GetMoveDelay() : 0));
    co_await While([this] { return _enemy->IsHeld(); });

    if (std::exchange(isStop_, false)) {
        finish_ = true;
        co_return;
    }
    FindPath();
}

// The cell is taken before the body moves, so that two never meet on one.
void EnemyMove::TakeCell(const Shared<Node>& next) {
    _enemy->ThisNode->tile->character = nullptr;
    _enemy->PrevNode = _enemy->ThisNode;
    _enemy->ThisNode = next;
    next->tile->character = _enemy;
    _enemy->SortAt(next->y);
}

Routine EnemyMove::GoBack() {
    float stepTime = 1 / _enemy->GetMoveSpeed();
    Tweens::Kill(object());
    Tweens::Move(object(), _enemy->ThisNode->position, stepTime).Ease(Ease::Linear);
    co_await Seconds(stepTime);
}

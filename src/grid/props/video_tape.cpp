#include "grid/props/video_tape.h"

#include <glm/geometric.hpp>

#include "bosses/last/boss_arc.h"
#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "engine/animation/animation_end.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "run/game_manager.h"

COMPONENT(VideoTape)

namespace {
constexpr int frontOrder = 1010, rowOrder = 10;
constexpr int bossLeft = 3, bossRight = 9;  // the columns below the boss

Ref<Boss_Arc> ArcOn(const Shared<Node>& cell) {
    return cell && cell->tile->IsCharacter() ? cell->tile->character->object().Get<Boss_Arc>() : nullptr;
}

Direction AwayFrom(const Node& hero, const Node& tape) {
    if (hero.y == tape.y && hero.x != tape.x) return hero.x < tape.x ? Direction::Right : Direction::Left;
    if (hero.x == tape.x && hero.y != tape.y) return hero.y < tape.y ? Direction::Up : Direction::Down;
    return Direction::Common;
}
}  // namespace

void VideoTape::Enable() { TakeCell(Singletons::gridManager->GetNode(object().Position())); }

void VideoTape::Disable() { Tweens::Kill(object()); }

void VideoTape::TakeCell(const Shared<Node>& cell) {
    _thisNode = cell;
    _thisNodeTrigger = cell->tile->TileTrigger;
    cell->tile->Put(TileTrigger::VideoTape, object());
}

void VideoTape::LeaveCell() { _thisNode->tile->Put(_thisNodeTrigger, nullptr); }

void VideoTape::Break() {
    LeaveCell();
    Run(&VideoTape::BreakUp);
}

Routine VideoTape::BreakUp() {
    animator->Play("Destroy");
    co_await AnimationEnd(animator, "Destroy");
    ShowAt(Particles::Smoke, object().Position());
    Singletons::objectPoolManager->PushToPool(Pooled::VideoTape, object());
}

void VideoTape::PushVideoTape() {
    if (Tweens::Any(object())) return;
    Direction push = AwayFrom(*Singletons::gameManager->CurPlayer()->ThisNode, *_thisNode);
    auto next = _thisNode->GetNode(push);
    if (!next) return;
    if (ArcOn(next)) return ForceMove(next, false);

    bool isBelowBoss = push == Direction::Up && _thisNode->x >= bossLeft && _thisNode->x <= bossRight;
    if (!next->tile->IsSpawnTile()) {
        if (!isBelowBoss) ForceMove(next, true);
        return;
    }
    auto beyond = _thisNode->GetNode(push, 2);
    if (!beyond) return;
    bool goesOn = beyond->tile->IsSpawnTile() || ArcOn(beyond);
    ForceMove(next, !goesOn && !isBelowBoss);
}

void VideoTape::ForceMove(Shared<Node> to, bool respawn) {
    Tweens::Kill(object());
    float seconds = glm::distance(object().Position(), to->position) / _moveSpeed;
    LeaveCell();
    TakeCell(to);
    thisRenderer->order = frontOrder - rowOrder * to->y;
    Tweens::Move(object(), to->position, seconds).Ease(Ease::Linear).Then(this, [this, respawn] { Arrive(respawn); });
}

void VideoTape::Arrive(bool respawn) {
    Ref<Enemy> living = Singletons::gridManager->curMap->LivingBoss();
    auto boss = living ? living->object().Get<Boss_Arc>() : nullptr;
    if (respawn && boss) return boss->VideoTapeRespawn(this);
    if (auto struck = ArcOn(_thisNode)) struck->VideoTapeDamaged(this);
}

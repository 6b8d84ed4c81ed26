#include "enemies/summoner.h"

#include "core/game_manager.h"
#include "engine/animation/animation_end.h"
#include "engine/base/random.h"
#include "enemies/enemy_move.h"
#include "enemies/melee_states.h"
#include "enemies/summon_enemy.h"
#include "grid/tile.h"

COMPONENT(Summoner)

void Summoner::Create() { enemy_ = object().Get<Enemy_Melee>(); }

// A blow that has begun is struck first.
bool Summoner::Acts(float seconds) {
    Animator& animator = *enemy_->thisAnimator;
    if (maxSummonCount >= 1) summonTimer += seconds;
    if (animator.Bool("Summon")) return true;
    if (summonTimer < summonTime || animator.Bool("Attack")) return false;
    --maxSummonCount;
    summonTimer -= summonTime;
    Stop(std::exchange(enemy_->fightCoroutine, {}));
    Run(&Summoner::SummonAnimation);
    return true;
}

Routine Summoner::SummonAnimation() {
    enemy_->thisAnimator->Bool("Summon", true);
    Summon();
    co_await AnimationEnd(enemy_->thisAnimator, "Summon");
    if (!enemy_->ExistHP()) co_return;
    bool goesOn = Singletons::gameManager->PlayerFindable() && enemy_->thisEnemyMove->Moveable;
    enemy_->thisStateMachine.ChangeState(goesOn ? MeleeStates::targetting : MeleeStates::idle);
}

// On free cells beside it, else at its corners.
void Summoner::Summon() const {
    std::vector<Shared<Node>> beside, corners;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y) {
            auto cell = x || y ? enemy_->ThisNode->GetNode(x, y) : nullptr;
            if (cell && cell->tile->IsSpawnTile()) (x && y ? corners : beside).push_back(cell);
        }
    Random::Shuffle(beside);
    Random::Shuffle(corners);
    beside.insert(beside.end(), corners.begin(), corners.end());
    for (size_t i = 0; i < std::min(size_t(atOnce), beside.size()); ++i) SummonEnemy::At(beside[i]->position, summonEnemy);
}

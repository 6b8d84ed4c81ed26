#include "enemies/kinds/summoner.h"

#include "enemies/enemy_move.h"
#include "enemies/kinds/summon_enemy.h"
#include "enemies/melee_states.h"
#include "engine/animation/animation_end.h"
#include "run/game_manager.h"

COMPONENT(Summoner)

void Summoner::Create() { enemy_ = object().Get<Enemy_Melee>(); }

// A step or a blow that has begun is ended first.
bool Summoner::Acts(float seconds) {
    Animator& animator = *enemy_->thisAnimator;
    if (maxSummonCount >= 1) summonTimer += seconds;
    if (animator.Bool("Summon")) return true;
    if (summonTimer < summonTime || animator.Bool("Attack") || !enemy_->thisEnemyMove->Moveable) return false;
    --maxSummonCount;
    summonTimer -= summonTime;
    enemy_->BreakOff();
    Run(&Summoner::SummonAnimation);
    return true;
}

// Whoever is held meanwhile rests before he goes on.
void Summoner::Rest() {
    summonTimer = 0;
    Stop(&Summoner::SummonAnimation);
}

Routine Summoner::SummonAnimation() {
    enemy_->thisAnimator->Bool("Summon", true);
    SummonEnemy::Beside(*enemy_->ThisNode, summonEnemy, atOnce);
    co_await AnimationEnd(enemy_->thisAnimator, "Summon");
    if (!enemy_->ExistHP()) co_return;
    bool goesOn = Singletons::gameManager->PlayerFindable() && enemy_->thisEnemyMove->Moveable;
    enemy_->thisStateMachine.ChangeState(goesOn ? MeleeStates::targetting : MeleeStates::idle);
}

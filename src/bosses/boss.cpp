#include "bosses/boss.h"

#include "characters/player.h"
#include "core/game_manager.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "engine/animation/animation_end.h"
#include "engine/base/finally.h"
#include "engine/base/random.h"
#include "engine/content/template.h"
#include "enemies/enemy_move.h"
#include "enemies/melee_states.h"
#include "enemies/summon_enemy.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"

COMPONENT(Boss)
COMPONENT(Boss_Slime)
COMPONENT(Boss_Frog)
COMPONENT(Boss_Rich)

namespace {
constexpr int helpers = 2;                 // called at once
}

void Boss::Enable() {
    auto& grid = *Singletons::gridManager;
    bool countsHere = !onlyInStages || (!Singletons::arcadeManager->IsWaveMode && !grid.IsAbyss());
    if (grid.isBossMap && countsHere) isBoss = true;
    Enemy_Melee::Enable();
}

void Boss::HPDecrease() {
    bool isFalling = !ExistHP() && !IsDead;
    if (isFalling && isBoss && Singletons::gridManager->isBossMap) Singletons::gameManager->bossClear = true;
    if (isFalling) Fallen();
    Enemy_Melee::HPDecrease();
}

Routine Boss::Blow() {
    auto& pool = *Singletons::objectPoolManager;
    if (chargeTime > 0) {
        List<Ref<Object>> marks;
        for (auto& cell : AttackNode)
            if (!cell->tile->IsBlockedTile()) marks.push_back(pool.PopFromPool(Particles::Alert, cell->position));
        Finally takeBack([marks] {
            for (auto& mark : marks)
                if (mark && Singletons::objectPoolManager) Singletons::objectPoolManager->PushToPool(Particles::Alert, *mark);
        });
        thisAnimator->Bool("AttackReady", true);
        if (chargeSound) Singletons::soundManager->PlayOneShotSFX(chargeSound);
        co_await Seconds(chargeTime);
        thisAnimator->Bool("AttackReady", false);
    }
    if (attackSound) Singletons::soundManager->PlayOneShotSFX(attackSound);
    co_await Enemy_Melee::Blow();
}

void Boss_Slime::Fallen() { LeaveYoung(babySlime, babyCount); }

bool Boss_Frog::ActsBesides(float seconds) {
    summonTimer += seconds;
    if (summonTimer < summonTime) return false;
    summonTimer -= summonTime;
    SummonSwamp();
    return false;
}

void Boss_Frog::SummonSwamp() {
    auto& room = *Singletons::gridManager->curMap;
    std::vector<Shared<Node>> dry;
    for (auto& cell : room.floorList)
        if (cell->tile->IsSpawnSwamp()) dry.push_back(cell);
    if (dry.empty()) return;
    auto cell = Random::Pick(dry);
    Object& swamp = MakeObject("traps/swamp", room.object().Find("Trap").Raw(), cell->position);
    swamp.SwitchOn();
    cell->tile->TileType = TileType::Swamp;
    cell->tile->floorObj = swamp;
}

bool Boss_Rich::ActsBesides(float seconds) {
    if (thisAnimator->Bool("Summon")) return true;
    if (maxSummonCount >= 1) summonTimer += seconds;
    if (summonTimer < summonTime || thisAnimator->Bool("Attack")) return false;
    --maxSummonCount;
    summonTimer -= summonTime;
    Stop(std::exchange(fightCoroutine, {}));
    Run(&Boss_Rich::SummonAnimation);
    return true;
}

Routine Boss_Rich::SummonAnimation() {
    thisAnimator->Bool("Summon", true);
    Summon();
    co_await AnimationEnd(thisAnimator, "Summon");
    if (!ExistHP()) co_return;
    bool goesOn = Singletons::gameManager->PlayerFindable() && thisEnemyMove->Moveable;
    thisStateMachine.ChangeState(goesOn ? MeleeStates::targetting : MeleeStates::idle);
}

// On free cells beside him, else at his corners.
void Boss_Rich::Summon() {
    std::vector<Shared<Node>> beside, corners;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y) {
            auto cell = x || y ? ThisNode->GetNode(x, y) : nullptr;
            if (cell && cell->tile->IsSpawnTile()) (x && y ? corners : beside).push_back(cell);
        }
    Random::Shuffle(beside);
    Random::Shuffle(corners);
    beside.insert(beside.end(), corners.begin(), corners.end());
    for (int i = 0; i < std::min(helpers, int(beside.size())); ++i) SummonEnemy::At(beside[size_t(i)]->position, summonEnemy);
}

#include "heroes/fighters/player_key_master.h"

#include "core/pools/object_pool_manager.h"
#include "grid/grid_manager.h"
#include "grid/objects/door.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"
#include "run/game_manager.h"

COMPONENT(Player_KeyMaster)
COMPONENT(Player_KeyMaster_Attack)

namespace {
constexpr LevelGrant levels[] = {{.skillTimeRate = 0.9f}, {.skillTimeRate = 0.8f}, {.skillTimeRate = 0.8f}, {.skillTimeRate = 0.5f}, {}};
constexpr int goldLockLevel = 5, ultimateAttack = 50;
}  // namespace

void Player_KeyMaster::LevelInit() {
    Grant(levels);
    Player::LevelInit();
}

// So strong that each kill costs him some of it.
void Player_KeyMaster::UltimateSkillB() { AttackDamage += ultimateAttack; }

void Player_KeyMaster::LeavesRoom() {
    Ref<Map> room = Singletons::gridManager->curMap;
    int kills = std::exchange(enemyKillCount, 0);
    if (room->mapType != MapType::MapStage) return;
    if (HasUltimateA() && !enemyKillCheckMap.Contains(room)) {
        enemyKillCheckMap.push_back(room);
        if (kills > 0) return;
        ++AttackDamage;
        ShowAt(Particles::AttackUp, object().Position());
    } else if (HasUltimateB()) {
        AttackDamage = std::max(AttackDamage - kills, 1);
        Singletons::gameManager->stageKill += room->enemyList.Count() + room->ghostList.Count();
    }
}

void Player_KeyMaster_Attack::Killed(Ref<Character>, const Blow&) { ++Hero().enemyKillCount; }

void Player_KeyMaster_Attack::StartSkill() {
    auto cell = Hero().ThisNode->GetNode(Hero().Direction());
    if (Singletons::arcadeManager->IsWaveMode || !cell || !cell->tile->IsDoor() || !cell->tile->triggerObj) return;
    auto door = cell->tile->triggerObj->Get<Door>();
    if (!door || door->isKeyUnLock) return;
    bool mayOpen = door->lockType == LockType::Bronze || (Hero().Level() >= goldLockLevel && door->lockType < LockType::Royal);
    if (mayOpen) door->KeyUnLock();
}

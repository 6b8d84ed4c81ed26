// What relics add to each blow of the hero.
#include "bosses/boss_ghost_core.h"
#include "characters/player.h"
#include "core/game_manager.h"
#include "core/infomation.h"
#include "core/my_math.h"
#include "engine/base/random.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/objects/door.h"
#include "grid/tile.h"
#include "heroes/homing_projectile_move.h"
#include "loot/artifact_manager.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"

#include <glm/geometric.hpp>

namespace {
void UnlockBronzeDoors() {
    for (auto& way : List(Singletons::gridManager->curMap->DoorList))
        if (way->lockType == LockType::Bronze) way->KeyUnLock();
}

// Does that artifact work? In the arcade none does.
bool InForce(bool artifact) { return artifact && !Singletons::arcadeManager->IsArcadeMode; }
}  // namespace

bool BuffDebuffManager::Lucky(float rate) const {
    if (IsThreeLeafClover) rate += data.ThreeLeafCloverRate;
    if (IsFourLeafClover) rate += data.FourLeafCloverRate;
    return Random::Chance(rate);
}

int BuffDebuffManager::Damage(float rate) const { return MyMath::Math::CeilToInt(rate * float(curPlayer->GetDamage())); }

void BuffDebuffManager::PlayerAttack(Ref<Character> target, bool isNoSpread, Direction direction) {
    Shared<Node> cell = target->ThisNode;
    if (IsReflux) Reflux(*target);
    if (IsValhallaFlag && !IsRunning(&BuffDebuffManager::ValhallaFlagCoroutine)) Run(&BuffDebuffManager::ValhallaFlagCoroutine);
    if (IsDynamite) Nova(cell->Copy(), Damage(data.DynamiteDamage));
    if ((IsBeeAttack || IsPropolis) && Lucky(data.BeeAttackRate)) Run(&BuffDebuffManager::BeeAttackCoroutine, target);
    if (IsBrokenKey && Lucky(data.BrokenKeyRate)) {
        Show(AlterType::BrokenKey);
        UnlockBronzeDoors();
    }
    BlowShoots(*target, isNoSpread, direction);
    BlowBurns(target, direction);
    if (IsIceSword && target->thisEnemy) target->thisEnemy->Frostbite();
    if (IsStaticSword || IsTrinitySword) Run(&BuffDebuffManager::StaticSword, target);
    if (IsBoomerang) Run(&BuffDebuffManager::Boomerang, target);
    if (IsCondensedBead && cell->tile->TileType == TileType::Floor && Lucky(data.CondensedBeadRate)) cell->map->Flood(cell);
    if (IsBlackLightSword && !BlowEnds(*target)) return;
    BlowAils(target);
    if (SecondSlash()) Slash(cell, direction);
    if (IsMaidasHand) GoldDrop(cell, MaidasGoldCount);
    if (IsBombWick && target->thisEnemy && Lucky(data.BombWickRate)) Run(&BuffDebuffManager::BombWick, target->thisEnemy);
    if (IsToyHammer && Lucky(data.ToyHammerRate)) Stun(target, data.ToyHammerStunTime);
    if (IsGodHand) Run(&BuffDebuffManager::GodHand, cell);
}

void BuffDebuffManager::BlowShoots(const Character& target, bool isNoSpread, Direction direction) {
    const Shared<Node>& cell = target.ThisNode;
    if (IsSlugs && !IsSuperPlus && !isNoSpread) Slug(cell, Damage(data.SlugDamageRate));
    if (IsSlugsX && !IsSuperX && !isNoSpread) SlugX(cell, Damage(data.SlugXDamageRate));
    if (IsGhostSword && Lucky(data.GhostSwordAttackRate)) Slash(cell, direction);
    if (IsHandAxe && !isNoSpread)          // it flies over his shoulder
        Shoot(Projectiles::Projectile_HandAxe, curPlayer->ThisNode, Damage(data.HandAxeAttackDamageRate), data.HandAxeSpeed, Opposite(direction));
    if (IsSpiritHandAxe && !isNoSpread) SpiritHandAxe(target);
}

void BuffDebuffManager::Slash(const Shared<Node>& cell, Direction direction) {
    Shoot(Projectiles::Projectile_GhostSwordSlash, cell, Damage(data.GhostSwordDamageRate), data.GhostSwordSpeed, direction);
}

// The ghost sword gets another chance, to which an artifact adds.
bool BuffDebuffManager::SecondSlash() const {
    auto& artifacts = *Singletons::artifactManager;
    bool isHelped = InForce(artifacts.isArtifact3);
    float rate = isHelped ? artifacts.artifactDarkSlashRate : 0;
    return IsGhostSword ? Lucky(rate + data.GhostSwordAttackRate) : isHelped && Random::Chance(rate);
}

// The charged fire sword also reaches those beside the hero and beside his target.
void BuffDebuffManager::BlowBurns(Ref<Character> target, Direction direction) {
    if (!std::exchange(IsFireSwordOn, false)) {
        if (IsFire) FireDebuffAttack(target, Damage(data.FireTickDamageRate), data.FireTickCount, AttackFireRate);
        return;
    }
    int dx = (direction == Direction::Right) - (direction == Direction::Left), dy = (direction == Direction::Up) - (direction == Direction::Down);
    if (!dx && !dy) return;                // a slanting blow wastes it
    auto burn = [this](Ref<Character> who) { FireDebuffAttack(who, Damage(data.FireSwordDamageRate), data.FireTickCount, 100); };
    burn(target);
    for (int ahead : {0, 1})
        for (int side : {-1, 1})
            if (auto cell = curPlayer->ThisNode->GetNode(ahead * dx + side * dy, ahead * dy + side * dx); cell && cell->tile->IsCharacter())
                burn(cell->tile->character);
}

// The black light sword kills whoever has little left. Tells whether the blow goes on: boxes only feel the blow itself.
bool BuffDebuffManager::BlowEnds(const Character& target) {
    auto enemy = target.thisEnemy;
    if (!enemy || enemy->object().name.find("EnemyBox") != std::string::npos) return false;
    float limit = enemy->IsBoss() ? data.BlackLightSwordBossHPRate : data.BlackLightSwordHPRate;
    if (float(enemy->HP()) <= limit * float(enemy->MaxHP)) enemy->BlackLightSword(enemy->object().Position());
    return true;
}

void BuffDebuffManager::BlowAils(Ref<Character> target) {
    if (IsBurningIce) {
        bool freezes = float(Random::Range(0, 100)) < data.BurningIceFreezingRate, burns = float(Random::Range(0, 100)) < data.BurningIceFireRate;
        if (freezes) FrozenDebuffAttack(target);
        if (burns) FireDebuffAttack(target, Damage(data.FireTickDamageRate), data.BurningIceFireTickCount, AttackFireRate);
    }
    if (IsSupersaturation) FireDebuffAttack(target, Damage(data.FireTickDamageRate), data.SupersaturationFireTickCount, AttackFireRate);
    if (IsGorgonToooth && Lucky(data.GorgonToothStonedRate)) Stoned(target, data.GorgonToothStonedTime);
    auto& artifacts = *Singletons::artifactManager;
    if (InForce(artifacts.isArtifact1) && Random::Chance(float(artifacts.Artifact1StonedRate))) Stoned(target, artifacts.Artifact1StonedTime);
}

#include "heroes/projectile.h"

#include "characters/flight.h"
#include "characters/player.h"
#include "core/infomation.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/objects/destroy_obstacle.h"
#include "grid/tile.h"
#include "heroes/player_attack.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(Projectile)

void Projectile::SetDirection(Direction direction) {
    direction_ = direction;
    object().LocalRotation(Flight::Turn(direction));
}

bool Projectile::IsProjectileNoSpread() const {
    using enum Projectiles;
    return IsOneOf(projectilesType, Projectile_Slug, Projectile_HandAxe, Projectile_SoulPiece, Projectile_SoulCage, Projectile_Fan);
}

void Projectile::Enable() {
    pierceCount_ = 0;
    isFlying_ = true;
    Run(&Projectile::Fly);
}

Routine Projectile::Fly() {
    while (isFlying_) {
        co_await FixedStep;
        object().Position(object().Position() + Flight::Heading(direction_) * float(attackProjectilesSpeed) * Time::FixedDelta);
        if (IsPastItsRange()) Return();
    }
}

bool Projectile::IsPastItsRange() const {
    Vec2 place = object().Position(), way = place - Vec2(float(firstNode->x), float(firstNode->y));
    // Along a diagonal both axes must have passed.
    Vec2 heading = Flight::Heading(direction_);
    auto passed = [this](float gone, float towards) { return towards == 0 || gone * (towards > 0 ? 1 : -1) > distance; };
    return (passed(way.x, heading.x) && passed(way.y, heading.y)) || Flight::HasLeftRoom(place);
}

void Projectile::ContactEnter(Collider& other) {
    if (!isFlying_) return;                // a second contact in the step that ended it
    Object& met = other.object();
    auto cell = Singletons::gridManager->GetNode(met.Position());
    if ((cell && cell->index == firstNode->index) || met.tag == "Player") return;
    auto enemy = met.Get<Enemy>();
    if (enemy && enemy->enemyType == MonsterType::ArcadeEnemyBox) return;

    if (Meets(met) && isPierce && pierceCount_ < pierceMaxCount) {
        ++pierceCount_;
        return;
    }
    const Player& hero = playerAttack->Hero();
    bool fliesOn = hero.playerType == PlayerType::Archer && Singletons::infomation->SelectedUltimateSkillB(hero.playerType) &&
                   Random::Range(0, 2) == 0;
    if (!fliesOn) Return();
}

bool Projectile::Meets(Object& other) {
    auto enemy = other.Get<Enemy>();
    if (enemy && enemy->ExistHP()) return MeetsCharacter(*enemy);
    BreaksObstacle(other);
    Singletons::objectPoolManager->PopFromPool(attackParticle, other.Position());
    return false;
}

bool Projectile::MeetsCharacter(Character& target) {
    if (!target.ThisNode) return false;
    if (Random::Percent() > accuracy) {
        Singletons::objectPoolManager->PopFromPool(Particles::Miss, target.object().Position());
        return false;
    }
    if (!target.ThisNode->tile->IsAttackableTile(firstNode, attackCheckLayer)) return false;
    playerAttack->Hero().ShotLands(*this, target);
    if (isPlayerAttack || (!target.IsBlinkTrap && !target.IsImmotal))
        playerAttack->Strike(Ref<Character>(target), {.damage = damage,
                                                      .direction = direction_,
                                                      .isOwn = isPlayerAttack,
                                                      .isNoSpread = IsProjectileNoSpread(),
                                                      .particle = attackParticle,
                                                      .from = firstNode});
    Singletons::soundManager->PlayOneShotSFX(SoundManager::PlayerAttack(playerAttack->Hero().playerType));
    return true;
}

void Projectile::BreaksObstacle(Object& obstacle) {
    auto breakable = obstacle.Get<DestroyObstacle>();
    if (breakable && breakable->IsBreakable()) breakable->Break();
}

void Projectile::Return() {
    if (std::exchange(isFlying_, false)) Singletons::objectPoolManager->PushToPool(projectilesType, object());
}

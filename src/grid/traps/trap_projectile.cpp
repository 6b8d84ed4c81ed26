#include "grid/traps/trap_projectile.h"

#include "characters/player.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "engine/base/random.h"
#include "engine/time/clock.h"
#include "grid/grid_manager.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(TrapProjectile)

namespace {
constexpr float beyondRoom = 1;

struct Course {
    Vec2 step;
    float turn;  // of a picture that points to the right
    Direction back;
};
const Course courses[] = {{{0, 1}, 90, Direction::Down},
                          {{0, -1}, 270, Direction::Up},
                          {{-1, 0}, 180, Direction::Right},
                          {{1, 0}, 0, Direction::Left}};

void ShowBlock(Particles effect, const Character& victim) {
    Singletons::objectPoolManager->PopFromPool(effect, victim.object().Position());
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->shieldSFX);
}
}  // namespace

void TrapProjectile::SetDirection(Direction dir) {
    direction = dir;
    thisRenderer->object().LocalRotation(courses[int(dir)].turn);
}

void TrapProjectile::Enable() { Run(&TrapProjectile::Fly); }

Routine TrapProjectile::Fly() {
    for (;;) {
        co_await FixedStep;
        const GridManager& grid = *Singletons::gridManager;
        Vec2 place = object().Position() + courses[int(direction)].step * float(trap->ArrowSpeed()) * Time::FixedDelta;
        object().Position(place);
        if (place.x < -beyondRoom || place.y < -beyondRoom || place.x > float(grid.numOfX) + beyondRoom ||
            place.y > float(grid.numOfY) + beyondRoom)
            ReturnToPool();
    }
}

void TrapProjectile::ContactEnter(Collider& other) {
    if (!object().IsOn() || (!reflect && other.object().IsBelow(trap->object()))) return;
    auto victim = trap->VictimOf(other);
    if (victim && victim->ExistHP()) {
        if (!victim->thisPlayer)
            HitsEnemy(*victim);
        else if (!HitsHero(*victim->thisPlayer))
            return;
    }
    Singletons::objectPoolManager->PopFromPool(attackParticle, other.object().Position());
    ReturnToPool();
}

bool TrapProjectile::HitsHero(Player& hero) {
    auto& relics = *Singletons::buffDebuffManager;
    if (relics.IsMirrorShield) {
        reflect = true;
        SetDirection(courses[int(direction)].back);
        return false;
    }
    if (relics.IsBrokenArrow) {
        ShowBlock(Particles::PerfectShield, hero);
    } else if (Random::Percent() < hero.GetShieldRate()) {
        ShowBlock(Particles::Shield, hero);
        AnswerBlock();
    } else if (hero.IsImmotal) {
        ShowBlock(Particles::PerfectShield, hero);
    } else {
        Trap::Hurt(&hero, trap->ArrowDamage(), "Arrow");
    }
    return true;
}

// Shields of synergies strike back.
void TrapProjectile::AnswerBlock() {
    auto& relics = *Singletons::buffDebuffManager;
    if (relics.IsAthenaShield && Random::Range(0, 2) == 0) relics.PetrifyRoom(relics.data.AthenaShieldStonedTime);
    if (relics.IsSoulShield) relics.SoulPiece(nullptr);
    if (relics.IsPropolis) relics.Propolis();
}

void TrapProjectile::HitsEnemy(Character& enemy) {
    if (Random::Percent() < enemy.GetShieldRate())
        ShowBlock(Particles::Shield, enemy);
    else if (enemy.IsImmotal)
        ShowBlock(Particles::PerfectShield, enemy);
    else
        Trap::Hurt(&enemy, trap->ArrowDamage(), "Arrow");
}

void TrapProjectile::ReturnToPool() { Singletons::objectPoolManager->PushToPool(trap->ArrowType(), object()); }

// What relics throw: straight shots, and missiles that follow their target.
#include "characters/player.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "heroes/homing_projectile_move.h"
#include "heroes/javelin_spear.h"
#include "heroes/player_attack.h"
#include "heroes/projectile.h"
#include "heroes/second_shadow.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/deeds.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"
#include "run/game_manager.h"

namespace {
constexpr int slugSpeed = 10, spearSpeed = 10, beesAtOnce = 3, starReach = 3;
constexpr float boomerangDelay = 0.5f, soulEvery = 0.1f, starEvery = 0.5f, starHeight = 1.2f, handHeight = 0.3f;
constexpr float beeFlight = 0.2f, beeSting = 0.5f;
constexpr std::array slanting{Direction::UpLeft, Direction::DownRight, Direction::DownLeft, Direction::UpRight};

void SetUp(Projectile& shot, const Player& hero, const Shared<Node>& from, int damage, int speed, Direction direction) {
    shot.firstNode = from;
    shot.playerAttack = hero.thisPlayerAttack;
    shot.damage = damage;
    shot.attackProjectilesSpeed = speed;
    shot.accuracy = 100;
    shot.distance = std::numeric_limits<float>::infinity();
    shot.attackCheckLayer = hero.thisPlayerAttack->attackCheckLayer;
    shot.isPlayerAttack = shot.isPierce = shot.isPlainShot = false;
    shot.SetDirection(direction);
}

void Throw(const BuffDebuffManager& relics, JavelinSpearType kind, float chance, const List<float>& rates) {
    if (!Random::Chance(chance)) return;
    Player& hero = *relics.curPlayer;
    Singletons::objectPoolManager->PopFromPool(kind, hero.ThisNode->position, [&](Object& object) {
        auto& spear = *object.Get<JavelinSpear>();
        SetUp(spear, hero, hero.ThisNode, hero.GetDamage(), spearSpeed, hero.Direction());
        spear.damageRate = rates;
        spear.isPierce = true;
        spear.pierceMaxCount = rates.Count() - 1;
        spear.bursts = kind == JavelinSpearType::JavelinBombSpear;
    });
}

Routine SoulCage(BuffDebuffManager& relics, Vec2 position) {
    for (int i = relics.data.SoulCageCount; i > 0; --i) {
        Send<ProjectileSoulCageMove>(Projectiles::Projectile_SoulCage, position, nullptr, relics.Damage(relics.data.SoulCageDamageRate),
                                     [&](auto& soul) { soul.dirAngle = float(360 / relics.data.SoulCageCount * i); });
        co_await Seconds(soulEvery);
    }
}
}  // namespace

void BuffDebuffManager::Shoot(Projectiles kind, const Shared<Node>& from, int damage, int speed, Direction direction) {
    Singletons::objectPoolManager->PopFromPool(
        kind, from->position, [&](Object& shot) { SetUp(*shot.Get<Projectile>(), *curPlayer, from, damage, speed, direction); });
}

void BuffDebuffManager::JavelinSpear() { Throw(*this, JavelinSpearType::JavelinSpear, data.JavelinSpearRate, data.JavelinSpearDamageRate); }
void BuffDebuffManager::JavelinBombSpear() {
    Throw(*this, JavelinSpearType::JavelinBombSpear, data.JavelinBombSpearRate, data.JavelinBombSpearDamageRate);
}

void BuffDebuffManager::Slug(const Shared<Node>& from, int damage) {
    for (Direction way : straightWays) Shoot(Projectiles::Projectile_Slug, from, damage, slugSpeed, way);
}
void BuffDebuffManager::SlugX(const Shared<Node>& from, int damage) {
    for (Direction way : slanting) Shoot(Projectiles::Projectile_Slug, from, damage, slugSpeed, way);
}

void BuffDebuffManager::SoulPiece() {
    for (auto* ways : {&straightWays, &slanting})
        for (Direction way : *ways)
            Shoot(Projectiles::Projectile_SoulPiece, curPlayer->ThisNode, curPlayer->AttackDamage, data.SoulPieceSpeed, way);
}

void BuffDebuffManager::SoulCageActive(Vec2 position) { Run(SoulCage(*this, position)); }

void BuffDebuffManager::SpiritHandAxe(const Character& target) {
    Vec2 hero = curPlayer->object().Position();
    auto other = Nearest(hero, [&](auto& enemy) { return enemy != target.thisEnemy; });
    if (other) Send<SpiritHandAxeMove>(Particles::SpiritHandAxe, hero + Vec2(0, handHeight), other, curPlayer->GetDamage());
}

Routine Deeds::Boomerang(BuffDebuffManager& relics, Ref<Character> target) {
    co_await Seconds(boomerangDelay);
    if (target && target->ExistHP())
        Send<BoomerangMove>(Particles::Boomerang, relics.curPlayer->object().Position() + Vec2(0, handHeight), target,
                            relics.Damage(relics.data.BoomerangDamageRate));
}

void BuffDebuffManager::ThrowShuriken(float damageRate) {
    if (auto target = Closest(*curPlayer->ThisNode))
        Send<ShurikenMove>(Particles::Shuriken, curPlayer->object().Position() + Vec2(0, handHeight), target, Damage(damageRate),
                           [](auto& star) { star.hitCount = 2; });
}

Routine Deeds::Shuriken(BuffDebuffManager& relics) {
    for (;;) {
        co_await Until(MayAct);
        relics.ThrowShuriken(relics.data.ShurikenDamageRate);
        co_await Seconds(relics.Has(SynergyType::AdvancedNinja) ? relics.data.ShurikenLoopTime / 2 : relics.data.ShurikenLoopTime);
    }
}

Routine Deeds::Stardust(BuffDebuffManager& relics) {
    Ref<Object> cloud =
        Singletons::objectPoolManager->CreateAttachEffect(PlayerAttachEffect::StardustCloud, relics.curPlayer->object(), {0, starHeight});
    Finally over([cloud] {
        if (cloud) cloud->Destroy();
    });
    for (;;) {
        co_await Turn(starEvery);
        for (auto& victim : Victims(*relics.curPlayer->ThisNode, Shapes::Square(starReach)))
            if (victim.MaySuffer())
                Send<ProjectileStarMove>(Projectiles::Projectile_Star, relics.curPlayer->ThisNode->position + Vec2(0, starHeight),
                                         victim.who, relics.Damage(relics.data.StardustDamageRate), [&](auto& star) {
                                             if (victim.isCore) star.targetNode = victim.cell;
                                         });
    }
}

// One enemy is poisoned; others catch it when he dies.
void BuffDebuffManager::PoisonBead(Vec2 position) { Run(&BuffDebuffManager::PoisonBeadCoroutine, position); }
Routine BuffDebuffManager::PoisonBeadCoroutine(Vec2 position) {
    co_await Until(MayAct);
    co_await Until([] { return !Victims().empty(); });
    auto isClean = [this](auto& enemy) { return !enemy->poisonBead && !PoisonBeadEnemy.Contains(enemy); };
    auto target = Nearest(position, isClean);
    if (!target) co_return;
    PoisonBeadEnemy.push_back(target);
    Send<PoisonBeadMove>(Particles::PoisonBead, position + Vec2(0, handHeight), target, Damage(data.PoisonBeadDamageRate));
}

// It flies to its victim, follows it, and stings.
Routine Deeds::BeeAttack(BuffDebuffManager& relics, Ref<Character> target) {
    if (!target || target->IsBlinkTrap || target->IsImmotal) co_return;
    Object& bee = relics.ShowAtHero(Particles::BeeAttack);
    bee.Parent(&target->object());
    Tweens::LocalMove(bee, {0, 0}, beeFlight);
    co_await Seconds(beeSting);
    if (target) target->SufferTrap(relics.Damage(relics.data.BeeAttackDamageRate));
}

void BuffDebuffManager::Propolis() {
    List<Ref<Enemy>> stung;
    for (int i = 0; i < beesAtOnce; ++i) {
        auto next = Nearest(curPlayer->object().Position(), [&](auto& enemy) { return !stung.Contains(enemy); });
        if (!next) return;
        stung.push_back(next);
        Run(Deeds::BeeAttack(*this, next));
    }
}

// A shadow of the hero, which strikes along with him. It follows him now and then.

Routine Deeds::SecondShadow(BuffDebuffManager& relics) {
    Finally over([&relics] { relics.SecondShadowOff(); });
    co_await Until(MayAct);
    for (;;) {
        co_await Seconds(relics.data.SecondShadowTime);
        co_await While([&relics] { return Tweens::Any(relics.curPlayer->object()); });
        relics.SecondShadowOff();
        Object& shadow = Singletons::objectPoolManager->PopFromPool(Pooled::SecondShadow, relics.curPlayer->ThisNode->position);
        relics.SecondShadow = shadow.Get<::SecondShadow>();
    }
}

void BuffDebuffManager::SecondShadowOff() {
    if (auto shadow = std::exchange(SecondShadow, nullptr); shadow && Singletons::objectPoolManager)
        Singletons::objectPoolManager->PushToPool(Pooled::SecondShadow, shadow->object());
}

void BuffDebuffManager::ShadowAttack(Shared<Node> target, Direction direction) {
    if (SecondShadow) SecondShadow->ShadowAttack(target, direction);
}

// Relics that strike by themselves, every so often.
#include "characters/player.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "heroes/player_attack.h"
#include "loot/item.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/meteor.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"
#include "run/game_manager.h"

namespace {
constexpr float laserEvery = 3, laserWarning = 1, fireFall = 0.2f, squareWave = 0.1f, spark = 0.1f;
constexpr int laserBurn = 1, torchReach = 2, medusaReach = 3, chainReach = 3, chainLength = 6;

Ref<Map> Room() { return Singletons::gridManager->curMap; }

// A spark that leaps from one to the other.
void Leap(Particles look, Vec2 from, Object& to) {
    Object& flash = ShowAt(look, from);
    flash.Parent(&to);
    Tweens::LocalMove(flash, {0, 0}, spark);
    Sound(&SoundClips::staticSFX);
}
}  // namespace

Routine BuffDebuffManager::Lightning() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.LightningLoopTime);
        bool any = false;
        for (auto& victim : Victims(*curPlayer->ThisNode, Shapes::Square(lightingSize))) {
            if (!victim.Suffer(Damage(data.LightningDamageRate))) continue;
            ShowAt(Particles::Thunder, victim.Place());
            any = true;
        }
        if (any) Sound(&SoundClips::lightningSFX);
    }
}

// All enemies freeze; ghosts only near the hero.
Routine BuffDebuffManager::Ice() {
    for (;;) {
        co_await Until(MayAct);
        bool any = false;
        const Node& cell = *curPlayer->ThisNode;
        for (auto& victim : Victims()) {
            bool isGhost = victim.isCore || victim.who->object().tag == "GhostEnemy";
            if (isGhost && !Shapes::Square(iceSize)(victim.cell->x - cell.x, victim.cell->y - cell.y)) continue;
            any |= victim.Freeze(data.IceTime * SnowFlowerRate);
        }
        if (any) Sound(&SoundClips::frozenSFX);
        co_await Seconds(data.IceLoopTime);
    }
}

Routine BuffDebuffManager::Meteor() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.MeteorTimeRate);
        if (auto cell = Room()->AnyCell(&Tile::IsTargetTile)) co_await MeteorFalls(cell, data.MeteorDamageRate);
    }
}

Routine BuffDebuffManager::StarPowder() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.StarPowderTime);
        auto cell = Room()->AnyCell(&Tile::IsSpawnTile);
        if (!cell) continue;
        ShowAt(Particles::StarAlert, cell->position);
        co_await Seconds(data.StarPowderAlertTime);
        if (cell->map == Room()) Item::DropAt(cell->position, ItemType::DropStar, 1);
    }
}

// A beam along a row or a column. The hero had better not stand in it either.
Routine BuffDebuffManager::Laser() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(laserEvery);
        Ref<Map> room = Room();
        bool isRow = Random::Range(0, 2) == 1;
        int line = Random::Range(1, (isRow ? room->numOfY : room->numOfX) - 1);
        Vec2 middle = isRow ? Vec2(room->numOfX / 2, line) : Vec2(line, room->numOfY / 2);
        ShowAt(Particles::Laser, middle).LocalRotation(isRow ? 0 : 90);
        co_await Seconds(laserWarning);
        if (room != Room()) continue;
        auto isHit = [=](const Node& cell) { return (isRow ? cell.y : cell.x) == line; };
        if (isHit(*curPlayer->ThisNode) && curPlayer->MaySuffer() && !curPlayer->IsBlink && !curPlayer->IsBlinkTrap)
            curPlayer->Lose({.amount = laserBurn, .cause = "AlterType_Laser"});
        for (auto& victim : Victims())
            if (isHit(*victim.cell)) victim.Suffer(Damage(data.LaserDamageRate));
    }
}

// Fire on one cell, if whoever stands there can't ward it off.
void BuffDebuffManager::StrikeCell(const Node& cell, int damage) {
    if (!cell.tile->IsAttackableTile(curPlayer->thisPlayerAttack->attackCheckLayer)) return;
    for (auto& victim : Victims(cell, Shapes::Square(0))) victim.Suffer(damage);
}

Routine BuffDebuffManager::TargetA() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.TargetATime);
        auto cell = Room()->AnyCell(&Tile::IsTargetTile);
        if (!cell) continue;
        {
            StandingEffect alert(Particles::AllyAlert, cell->position);
            co_await Seconds(data.TargetAAlertTime);
            ShowAt(Particles::HellFire, cell->position);
            Sound(&SoundClips::targetSFX);
            co_await Seconds(fireFall);
        }
        if (cell->map == Room()) StrikeCell(*cell, Damage(data.TargetADamageRate));
    }
}

Routine BuffDebuffManager::TargetB(Shared<Node> cell) {
    ShowAt(Particles::HellFire, cell->position);
    Sound(&SoundClips::targetSFX);
    co_await Seconds(fireFall);
    StrikeCell(*cell, Damage(data.TargetBDamageRate));
}

// A ring of blows, two steps around whom the hero has struck.
Routine BuffDebuffManager::GodHand(Shared<Node> middle) {
    ShowAt(Particles::SqureWave, middle->position);
    co_await Seconds(squareWave);
    for (auto& victim : Victims(*middle, [](int dx, int dy) { return std::abs(dx) + std::abs(dy) == 2; }))
        victim.Suffer(curPlayer->GetDamage());
}

Routine BuffDebuffManager::EternalTorch() {
    co_await Until(MayAct);
    for (;;) {
        co_await Seconds(data.EternalTorchTime);
        for (auto& victim : Victims(*curPlayer->ThisNode, Shapes::Square(torchReach))) victim.Suffer(Damage(data.EternalTorchDamageRate));
    }
}

Routine BuffDebuffManager::MedusaFace() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.MedusaFaceTime);
        bool any = false;
        for (auto& victim : Victims(*curPlayer->ThisNode, Shapes::Square(medusaReach))) {
            if (Random::Range(0, 2) != 0) continue;
            Stoned(victim.who, data.MedusaStonedTime);
            any = true;
        }
        if (any) Show(SynergyType::MedusaFace);
    }
}

// Lightning of the hero's own. Whoever stands beside him is shocked, and then again when it has passed.

void BuffDebuffManager::Static(Object& neighbour) {
    auto enemy = StruckThrough(neighbour);
    if (enemy && enemy->ExistHP() && !StaticEnemy.Contains(enemy)) Run(&BuffDebuffManager::StaticShock, enemy, Ref(neighbour));
}

Routine BuffDebuffManager::StaticShock(Ref<Enemy> enemy, Ref<Object> neighbour) {
    StaticEnemy.push_back(enemy);
    Finally over([this, enemy] { StaticEnemy.Remove(enemy); });
    Leap(Particles::StaticEffect, curPlayer->object().Position(), *neighbour);
    co_await Seconds(spark);
    if (!enemy || !enemy->ExistHP()) co_return;
    enemy->StrikeByTrap(Damage(data.StaticAttackDamageRate));
    co_await Seconds(data.StaticTime);
}

// It leaps on from one to the next. The trinity sword's burns and freezes them too.
Routine BuffDebuffManager::StaticSword(Ref<Character> target) {
    List<Ref<Character>> struck;
    while (target) {
        struck.push_back(target);
        target->StrikeByTrap(Damage(data.StaticSwordStaticAttackDamageRate));
        if (IsTrinitySword && target->ExistHP()) {
            FireDebuffAttack(target, Damage(data.FireSwordDamageRate), data.FireTickCount, 100);
            if (target->thisEnemy) target->thisEnemy->Frostbite();
        }
        if (struck.Count() >= chainLength) co_return;
        const Node& cell = *target->ThisNode;
        auto next = Nearest(target->object().Position(), [&](auto& enemy) {
            return !struck.Contains(enemy) && Shapes::Square(chainReach)(enemy->ThisNode->x - cell.x, enemy->ThisNode->y - cell.y);
        });
        if (!next) co_return;
        Leap(IsTrinitySword ? Particles::StaticEffectTrinity : Particles::StaticEffect, target->object().Position(), next->object());
        co_await Seconds(spark);
        target = next;
    }
}

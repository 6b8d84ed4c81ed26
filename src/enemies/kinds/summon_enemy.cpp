#include "enemies/kinds/summon_enemy.h"

#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"

COMPONENT(SummonEnemy)

namespace {
constexpr float summonTime = 1;
}

SummonEnemy& SummonEnemy::At(Vec2 position, SpawnEnemyType kind) { return Mark(position, kind, SpawnEnemyBossType::Total); }
SummonEnemy& SummonEnemy::At(Vec2 position, SpawnEnemyBossType kind) { return Mark(position, SpawnEnemyType::Total, kind); }

int SummonEnemy::Beside(const Node& middle, SpawnEnemyType kind, int count) {
    std::vector<Shared<Node>> beside, corners;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y) {
            auto cell = x || y ? middle.GetNode(x, y) : nullptr;
            if (cell && cell->tile->IsSpawnTile()) (x && y ? corners : beside).push_back(cell);
        }
    Random::Shuffle(beside);
    Random::Shuffle(corners);
    beside.insert(beside.end(), corners.begin(), corners.end());
    count = std::min(count, int(beside.size()));
    for (int i = 0; i < count; ++i) At(beside[size_t(i)]->position, kind);
    return count;
}

SummonEnemy& SummonEnemy::Mark(Vec2 position, SpawnEnemyType enemy, SpawnEnemyBossType boss) {
    Object& made = Singletons::objectPoolManager->PopFromPool(Pooled::SummonEnemy, position, [&](Object& marker) {
        marker.Parent(Singletons::gridManager->curMap->object().Find("Enemy").Raw());
        auto summon = marker.Get<SummonEnemy>();
        summon->enemyType = enemy;
        summon->enemyBossType = boss;
    });
    return *made.Get<SummonEnemy>();
}

void SummonEnemy::Enable() { Run(&SummonEnemy::Spawn); }

// The mark goes however this ends, with the room too; then nobody comes.
Routine SummonEnemy::Spawn() {
    Finally gone([this] {
        if (Singletons::objectPoolManager) Singletons::objectPoolManager->DestoryPool(Pooled::SummonEnemy, object());
        object().Destroy();
    });
    ShowAt(Particles::Summon, object().Position());
    if (auto cell = Singletons::gridManager->GetNode(object().Position())) {
        Finally free([cell, trigger = cell->tile->TileTrigger, thing = cell->tile->triggerObj] { cell->tile->Put(trigger, thing); });
        cell->tile->Put(TileTrigger::Obstacle, object());
        co_await Seconds(summonTime);
    }
    Appear();
    co_await EndOfFrame;
}

void SummonEnemy::Appear() {
    auto& arcade = *Singletons::arcadeManager;
    bool isBoss = enemyBossType != SpawnEnemyBossType::Total;
    if (!isBoss && arcade.IsWaveMode && arcade.isWaveBuffSelect) return;
    auto& pool = *Singletons::objectPoolManager;
    auto settle = [this](Object& enemy) {
        enemy.Parent(object().Parent());
        enemy.Get<Enemy>()->arcadeWaveShardCount = arcadeWaveShardCount;
    };
    // It belongs to the room from now on, not to the pool.
    Object& newcomer =
        isBoss ? pool.PopFromPool(enemyBossType, object().Position(), settle) : pool.PopFromPool(enemyType, object().Position(), settle);
    isBoss ? pool.DestoryPool(enemyBossType, newcomer) : pool.DestoryPool(enemyType, newcomer);

    // Some waves are swift, and some of these strike twice as hard.
    if (!arcade.IsArcadeMode) return;
    using enum ArcadeMode;
    bool isHard = IsOneOf(arcade.arcadeMode, EnemyWave_RuvoElementalMaster, EnemyWave_RuvoArcher, EnemyWave_RuvoGunner);
    if (isHard || arcade.arcadeMode == EnemyWave_RuvoQueen) newcomer.Get<Enemy>()->MoveSpeed *= 2;
    if (isHard) newcomer.Get<Enemy>()->AttackDamage *= 2;
}

// Marks the cell on which an enemy is about to appear. For a second nobody can enter it, and the room doesn't count as
// empty.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/objects/component.h"
#include "grid/node.h"

class SummonEnemy : public Component {
public:
    int arcadeWaveShardCount = 0;  // what the newcomer will drop in the wave mode

    static SummonEnemy& At(Vec2 position, SpawnEnemyType kind);
    static SummonEnemy& At(Vec2 position, SpawnEnemyBossType kind);
    // On free cells beside that one, else at its corners; tells how many found room.
    static int Beside(const Node& cell, SpawnEnemyType kind, int count = 1);

protected:
    void Enable() override;

private:
    static SummonEnemy& Mark(Vec2 position, SpawnEnemyType enemy, SpawnEnemyBossType boss);
    Routine Spawn();
    void Appear();

    SpawnEnemyType enemyType = SpawnEnemyType::Total;
    SpawnEnemyBossType enemyBossType = SpawnEnemyBossType::Total;
};

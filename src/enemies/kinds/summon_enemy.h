// Marks the cell on which an enemy is about to appear. For a second nobody can enter it, and the room doesn't count as
// empty.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/objects/component.h"
#include "grid/node.h"
#include "grid/tile_type.h"

class SummonEnemy : public Component {
public:
    int arcadeWaveShardCount = 0;          // what the newcomer will drop in the wave mode

    static SummonEnemy& At(Vec2 position, SpawnEnemyType kind);
    static SummonEnemy& At(Vec2 position, SpawnEnemyBossType kind);
    // On free cells beside that one, else at its corners; tells how many found room.
    static int Beside(const Node& cell, SpawnEnemyType kind, int count = 1);

protected:
    void Enable() override;
    void Disable() override;

private:
    static SummonEnemy& Mark(Vec2 position, SpawnEnemyType enemy, SpawnEnemyBossType boss);
    Routine Spawn();
    void Appear();
    void GiveBackCell();

    SpawnEnemyType enemyType = SpawnEnemyType::Total;
    SpawnEnemyBossType enemyBossType = SpawnEnemyBossType::Total;
    Shared<Node> _thisNode;
    TileTrigger prevTrigger = TileTrigger::Empty;
    Ref<Object> prevTriggerObject;
    bool isActive = false;
};

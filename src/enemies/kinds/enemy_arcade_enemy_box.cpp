#include "enemies/kinds/enemy_arcade_enemy_box.h"

#include "engine/base/random.h"
#include "enemies/kinds/summon_enemy.h"
#include "grid/map.h"
#include "grid/tile.h"
#include "modes/arcade_data.h"

COMPONENT(Enemy_ArcadeEnemyBox)

void Enemy_ArcadeEnemyBox::Spawn(const ArcadeWaveData& wave) {
    auto cell = ThisNode->map->NearestCell(ThisNode->position, &Tile::IsSpawnTile);
    if (!cell) return;
    float draw = Random::Percent();
    int kind = 0, last = wave.rate.Count() - 1;
    for (int reached = wave.rate[0]; kind < last && float(reached) < draw; reached += wave.rate[kind]) ++kind;
    auto& marker = wave.enemyBossTypeList.empty() ? SummonEnemy::At(cell->position, wave.enemyTypeList[kind])
                                                  : SummonEnemy::At(cell->position, wave.enemyBossTypeList[kind]);
    marker.arcadeWaveShardCount = wave.Shard[kind];
}

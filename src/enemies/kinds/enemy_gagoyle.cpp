#include "enemies/kinds/enemy_gagoyle.h"

#include "characters/player.h"
#include "engine/base/random.h"
#include "run/game_manager.h"

COMPONENT(Enemy_Gagoyle)

void Enemy_Gagoyle::BlowLanded() {
    if (enemyType != MonsterType::Gagoyle || !Random::Chance(stonedRate)) return;
    Singletons::gameManager->CurPlayer()->TurnToStone(stonedTime);
}

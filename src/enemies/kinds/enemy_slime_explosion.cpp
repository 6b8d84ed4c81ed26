#include "enemies/kinds/enemy_slime_explosion.h"

#include "characters/player.h"
#include "grid/grid_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

COMPONENT(Enemy_SlimeExplosion)

namespace {
constexpr float fuseTime = 1;
}  // namespace

void Enemy_SlimeExplosion::Enable() {
    Enemy_Melee::Enable();
    Run(&Enemy_SlimeExplosion::Explosion);
}

Routine Enemy_SlimeExplosion::Explosion() {
    co_await Until([] { return Singletons::gameManager->FloorStart && !Singletons::gridManager->curMap->PlayerInSafeArea(); });
    co_await Seconds(fuseTime);
    Kill();
}

void Enemy_SlimeExplosion::Fallen() {
    Enemy_Melee::Fallen();
    Singletons::buffDebuffManager->Nova(ThisNode, Singletons::gameManager->CurPlayer()->GetDamage());
}

#include "enemies/kinds/mimic_lid.h"

#include "characters/player.h"
#include "characters/player_move.h"
#include "enemies/kinds/enemy_mimic.h"

COMPONENT(MimicLid)

void MimicLid::Use(PlayerMove& hero) {
    if (!hero.Hero().isAttackable) return hero.Bump();
    hero.RestartCooldowns();
    hero.PlayAttack();
    object().Get<Enemy_Mimic>()->WakeUp();
}

#include "bosses/last/twin_attack.h"

#include "bosses/last/afterimages.h"
#include "bosses/last/boss_abyss_eye.h"
#include "characters/player.h"
#include "characters/player_move.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"

COMPONENT(TwinAttack)

namespace {
constexpr float flightTime = 0.5f;
}

void TwinAttack::Enable() { object().Get<Afterimages>()->Switch(false); }

void TwinAttack::Use(PlayerMove& move) {
    int middle = Singletons::gridManager->numOfX / 2, hero = move.Hero().ThisNode->x;
    bool isFromOutside = move.Hero().ThisNode->y == cell->y && std::abs(hero - middle) > std::abs(cell->x - middle);
    if (!isFromOutside) return move.Bump();
    move.RestartCooldowns();
    move.PlayAttack();
    cell->tile->Clear();
    object().Get<Afterimages>()->Switch(true);
    object().Get<Animator>()->Bool("Attack", true);
    float end = hero > middle ? -1.0f : float(Singletons::gridManager->numOfX);
    Tweens::MoveX(object(), end, flightTime).Then(this, [this] { object().Destroy(); });
    if (boss) boss->Run(&Boss_AbyssEye::StruckByTwin);
}

#include "enemies/enemy_gagoyle.h"

#include "characters/player.h"
#include "core/game_manager.h"
#include "core/sound_manager.h"
#include "engine/base/random.h"

COMPONENT(Enemy_Gagoyle)

void Enemy_Gagoyle::BlowLanded() {
    if (enemyType != MonsterType::Gagoyle || !Random::Chance(stonedRate)) return;
    Player& hero = *Singletons::gameManager->CurPlayer();
    hero.Stone = true;
    hero.StonedTimer = stonedTime;
    hero.thisAnimator->Speed(0);
    hero.thisRenderer->Color(Singletons::gameManager->stonedColor);
    if (hero.StonedRenderer) hero.StonedRenderer->object().SwitchOn();
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->stonedSFX);
}

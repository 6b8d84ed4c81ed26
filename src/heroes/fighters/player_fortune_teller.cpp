#include "heroes/fighters/player_fortune_teller.h"

COMPONENT(Player_FortuneTeller)
COMPONENT(Player_FortuneTeller_Attack)

void Player_FortuneTeller::LevelInit() {
    levelPlusHP = levelPlusShield = 0;
    Player::LevelInit();
}

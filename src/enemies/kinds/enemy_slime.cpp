#include "enemies/kinds/enemy_slime.h"

COMPONENT(Enemy_Slime)

void Enemy_Slime::Enable() {
    spawnBaby = false;
    Enemy_Melee::Enable();
}

void Enemy_Slime::HPDecrease() {
    if (!ExistHP() && !std::exchange(spawnBaby, true)) LeaveYoung(babySlime, babyCount);
    Enemy_Melee::HPDecrease();
}

#include "enemies/kinds/enemy_slime.h"

COMPONENT(Enemy_Slime)

void Enemy_Slime::Fallen() { LeaveYoung(babySlime, babyCount); }

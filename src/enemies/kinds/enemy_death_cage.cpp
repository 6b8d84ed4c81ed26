#include "enemies/kinds/enemy_death_cage.h"

#include "engine/base/finally.h"
#include "grid/tile.h"

COMPONENT(Enemy_DeathCage)

// Nobody can stop it once it swings open.
Routine Enemy_DeathCage::Blow() {
    {
        auto immortal = IsImmotal.During(ProtectedBy::Skill);
        co_await Enemy_Melee::Blow();
        if (abyssBarrior) abyssBarrior->SwitchOff();
        if (ExistHP()) {
            SetShield(0);
            SetHP(0);
            HPReduce();
        }
    }
    ThisNode->tile->character = nullptr;
    object().SwitchOff();
}

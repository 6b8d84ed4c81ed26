// A place in a room where one of several enemies waits; which one, each run decides.
#pragma once
#include "engine/objects/component.h"
#include "grid/traps/enemy_type_data.h"

class Trap_RandomEnemy : public Component {
protected:
    void Start() override;

private:
    List<EnemyTypeData> enemyTypeList;

    FIELDS(enemyTypeList)
};

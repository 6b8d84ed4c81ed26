// A place in a room where one of several enemies waits; which one, each run decides.
#pragma once
#include "core/pool_kinds.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

struct EnemyTypeData {
    SpawnEnemyType enemyType{};
    int rate = 0;                          // percent; the last takes what is left
    RECORD(enemyType, rate)
};

class Trap_RandomEnemy : public Component {
protected:
    void Start() override;

private:
    SpawnEnemyType Choose() const;

    List<EnemyTypeData> enemyTypeList;

    FIELDS(enemyTypeList)
};

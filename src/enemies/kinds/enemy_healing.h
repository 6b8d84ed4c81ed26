// What the cast of a healer does: all others in the room are whole again.
#pragma once
#include "engine/objects/component.h"

class Enemy;

class EnemyHealing : public Component {
public:
    void Healing();

protected:
    void Create() override;

private:
    void Heal(Enemy& target);

    Ref<Enemy> _enemy;

    CALLS(EnemyHealing, Healing)
};

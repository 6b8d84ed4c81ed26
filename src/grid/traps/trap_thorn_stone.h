// A stone with thorns: it hurts whoever pushes against it.
#pragma once
#include "grid/objects/usable.h"

class Trap_ThornStone : public Usable {
public:
    void Use(PlayerMove& hero) override;
    void Attack();

private:
    int _damage = 1;

    FIELDS(_damage)
};

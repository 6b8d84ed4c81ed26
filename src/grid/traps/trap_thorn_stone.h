// A stone with thorns: it hurts whoever pushes against it.
#pragma once
#include "grid/objects/usable.h"

class Trap_ThornStone : public Usable {
public:
    void Use(PlayerMove& hero) override;
    void Attack();

private:
    std::string hitText = "ThornStone";  // what the hero fell to
    int _damage = 1;

    FIELDS(hitText, _damage)
};

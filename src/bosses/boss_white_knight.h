// The white general. Several stand in a hall, and those who are equally strong bleed as one.
#pragma once
#include "bosses/boss.h"

class Boss_WhiteKnight : public Boss {
public:
    using Boss::HP;
    void HP(int value) override;

protected:
    bool SharesDamage() const override { return false; }  // they share by their own rule

private:
    List<Ref<Enemy>> Partners() const;
};

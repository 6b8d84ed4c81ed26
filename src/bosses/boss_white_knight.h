// The white general. Several stand in a hall, and those who are equally strong bleed as one.
#pragma once
#include "bosses/boss.h"

class Boss_WhiteKnight : public Boss {
public:
    void Wound(int damage, Vital vital) override;
    void Heal(int life) override;

protected:
    bool SharesDamage() const override { return false; }  // they share by their own rule

private:
    List<Ref<Enemy>> Partners() const;
    void ShareWith(const List<Ref<Enemy>>& partners, int loss);
};

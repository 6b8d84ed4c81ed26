// A spear that relics throw along with the hero's skill. It passes through its victims, each of whom suffers less than the
// one before.
#pragma once
#include "engine/base/list.h"
#include "heroes/projectile.h"

class JavelinSpear : public Projectile {
public:
    List<float> damageRate;                // for each victim
    bool bursts = false;                   // at each of them

protected:
    float DamageRate() const override { return damageRate[Pierced()]; }
    void Strike(Character& target, Vec2 place) override;
    void Return() override;

private:
    ::JavelinSpearType JavelinSpearType = ::JavelinSpearType::JavelinSpear;

    FIELDS(JavelinSpearType)
};

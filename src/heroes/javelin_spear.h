// A spear that relics throw along with the hero's skill. It passes through its victims, each of whom suffers less than the
// one before.
#pragma once
#include "engine/base/list.h"
#include "heroes/projectile.h"

class JavelinSpear : public Projectile {
public:
    List<float> damageRate;  // for each victim; who turns it away is one too
    bool bursts = false;     // at each of them

protected:
    float DamageRate() const override { return damageRate[Pierced()]; }
    bool Pierces(Enemy* met, bool isStruck) override;
    void Return() override;

private:
    ::JavelinSpearType JavelinSpearType = ::JavelinSpearType::JavelinSpear;

    FIELDS(JavelinSpearType)
};

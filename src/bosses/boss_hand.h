// A hand of a boss with many limbs. Besides striking, left ones dash through the hall and right ones send a beam through
// it, along the line in which the hero stands.
#pragma once
#include "bosses/boss.h"

class Boss_Hand : public Boss {
public:
    using Boss::Direction;
    void Direction(::Direction value) override;
    void Rise();  // again, where it first stood

protected:
    void Enable() override;
    bool RulesHalls() const override { return false; }  // it isn't the boss itself, wherever it fights
    bool SharesDamage() const override { return false; }

private:
    Routine SkillCoroutine();
    bool MayAct() const;
    Routine Strike();
    List<Shared<Node>> Aim();  // the cells from here towards him, as far as the hall reaches
    Routine Dash(List<Shared<Node>> path);
    Routine Beam(List<Shared<Node>> path);
    Routine Grow();

    bool dashes = true;
    float skillTime = 5;

    FIELDS(dashes, skillTime)
};

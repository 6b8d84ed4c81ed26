// A bush that opens its eyes when the hero comes near, strikes about itself once and is gone.
#pragma once
#include "engine/base/shared.h"
#include "engine/sound/clip.h"
#include "grid/node.h"
#include "grid/traps/trap.h"

class Enemy;

class Trap_ThornMonster : public Trap {
protected:
    void Enable() override;
    void Update() override;

private:
    Routine TriggerOn();
    bool Reaches(const Character& victim) const;
    void StrikeAll(const List<Ref<Enemy>>& enemies) const;

    Shared<Node> _thisNode;
    std::string hitText = "ThornMonster";  // what the hero fell to
    Clip sound;                            // the one of bushes, if it has none of its own
    int _damage = 1, _range = 1;           // cells to each side
    bool isTrigger = false;

    FIELDS(hitText, sound, _damage, _range)
};

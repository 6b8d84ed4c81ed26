// The enemies that come close: they stand, wander, chase and strike. What makes the kinds differ is data: their stats,
// whom they spare, which cells a blow covers, how they move.
#pragma once
#include "enemies/enemy.h"
#include "enemies/state_machine.h"

// Whom a kind leaves in peace.
NAMED_ENUM(Peace, None, BloodMage, Ghoul, Skelleton, Mimic)
// The cells that a blow reaches: the hero's at its start, or an area about the enemy.
NAMED_ENUM(BlowArea, HeroCell, Cross, LongCross, Around, BlockAhead, Sweep)

class Enemy_Melee : public Enemy {
public:
    using Machine = StateMachine<Enemy_Melee>;
    Machine thisStateMachine{*this};

    Peace peace = Peace::None;
    BlowArea blowArea = BlowArea::HeroCell;
    bool wanders = true;

    bool SparesHero() const;
    bool SeesHero() const;                 // near enough, in the open, and not spared
    void ChooseBlow();                     // fixes the cells and turns to the hero
    virtual Routine Blow();                // from the warning to the end of the swing
    virtual bool ActsBesides(float) { return false; }  // each frame of the hunt and the fight; true while that holds it

protected:
    void Enable() override;

private:
    Routine MyUpdate();

    FIELDS(peace, blowArea, wanders)
};

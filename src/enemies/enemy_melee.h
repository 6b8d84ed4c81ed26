// The enemies that hunt: they stand, wander, chase and strike. What makes the kinds differ is data: their stats, whom
// they spare, from where they strike and which cells a blow covers, how they move.
#pragma once
#include "enemies/enemy.h"
#include "enemies/state_machine.h"

// Whom a kind leaves in peace.
NAMED_ENUM(Peace, None, BloodMage, Ghoul, Skelleton, Mimic)
// The cells that a blow reaches: the hero's at its start, or an area about the enemy.
NAMED_ENUM(BlowArea, HeroCell, Cross, LongCross, Around, BlockAhead, Sweep, LineAhead)

// From where a kind strikes: beside its prey or near it, once it has chased it; from wherever the hero stands in its row
// or column; from anywhere within reach.
NAMED_ENUM(Aim, Near, Line, Round)

class Summoner;

class Enemy_Melee : public Enemy {
public:
    using Machine = StateMachine<Enemy_Melee>;
    Machine thisStateMachine{*this};

    Peace peace = Peace::None;
    BlowArea blowArea = BlowArea::HeroCell;
    Aim aim = Aim::Near;
    bool wanders = true;
    bool isRelentless = false;  // the hunt goes on at any distance
    bool warns = true;          // before a blow; who only heals needn't
    Ref<Summoner> summoner;     // some call others to their side

    void Init() override;
    bool SparesHero() const;
    bool SeesHero() const;                          // near enough, in the open, and not spared
    virtual void ChooseBlow();                      // fixes the cells and turns to the hero
    void BreakOff();                                // the blow under way, and all of the fight
    virtual Routine Blow();                         // from the warning to the end of the swing
    virtual bool ActsAfterRest() { return false; }  // instead of what the others do then
    virtual bool GoesOnHunting() const;             // after a blow
    virtual bool ActsBesides(float seconds);        // each frame of the hunt and the fight; true while that holds it

protected:
    void Enable() override;
    void Hunt();  // begins it, or begins it anew
    virtual State<Enemy_Melee>& FirstState() const;

private:
    Routine MyUpdate();

    FIELDS(peace, blowArea, aim, wanders, isRelentless, warns)
};

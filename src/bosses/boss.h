// The great ones, who guard the end of a stage or its half. They live like other enemies; what sets a kind apart is how
// it draws breath for a blow, and what it does besides.
#pragma once
#include <functional>

#include "enemies/kinds/enemy_long_distance.h"
#include "engine/sound/clip.h"
#include "modes/npc_type.h"

class Boss : public Enemy_LongDistance {
public:
    static List<Shared<Node>> CellsWhere(const std::function<bool(const Node&)>& holds);  // of the room's floor

protected:
    bool IsOfBossKind() const override { return true; }
    bool RulesHalls() const override;
    Routine Blow() override;  // gathers force first
    void Fallen() override;   // all it was doing ends
    bool IsAngry() const;     // it has little left

    // What can keep it from a deed whose turn has come.
    struct Turn {
        std::function<bool()> misses;  // then nothing comes of it
        std::function<bool()> waits;   // it ends that first, and rests for a moment
        float rest = 0;
        bool comesTooLate = false;  // and then lets the turn go
    };
    // A deed, again and again, after each pause.
    Routine Repeat(std::function<float()> pause, Turn turn, std::function<Routine()> deed);
    // The same with a greater one: it ends the blow under way, and stands still for it.
    Routine Skills(std::function<float()> pause, std::function<Routine()> skill);
    // Its beginning: it shows where it will strike, and holds it back for a moment.
    Routine Charge(List<Shared<Node>> cells, Clip sound);
    void StandStill();  // until another state is chosen
    void GoOn();        // hunts again, if there is anybody to hunt

    // Vanishes, and appears on one of the cells. What comes then is up to the caller.
    Routine Teleport(List<Shared<Node>> free);
    Routine TeleportAndHunt(List<Shared<Node>> free);
    // Marks the cells, waits, and strikes the hero if he still stands there: with its own strength, or with so much.
    Routine StrikeLater(List<Shared<Node>> cells, float seconds, Clip sound, int damage = 0);
    static void PushHeroOff(const Node& cell, std::initializer_list<Shared<Node>> ways);  // onto the first that is free
    static bool CanHitHero(const List<Shared<Node>>& cells);                              // he stands there, and nothing protects him

    static List<Shared<Node>> SquareAbout(const Node& middle);  // 3 by 3
    static List<Shared<Node>> FreeSidesOf(const Node& cell);
    static Shared<Node> AnyCell(bool (Tile::*fits)() const);  // none if all are taken

private:
    Routine StandFor(std::function<Routine()> skill);

    bool onlyInStages = false;          // in the abyss and the waves it counts as one of many
    NPCType prisoner = NPCType::Total;  // whom its death frees
    float chargeTime = 0;
    Clip chargeSound, attackSound;

    FIELDS(onlyInStages, prisoner, chargeTime, chargeSound, attackSound)
};

// Bursts into young ones.
class Boss_Slime : public Boss {
protected:
    void Fallen() override;

private:
    int babyCount = 4;
    Template<Enemy> babySlime;

    FIELDS(babyCount, babySlime)
};

// Turns the floor into a swamp, one cell after the other.
class Boss_Frog : public Boss {
protected:
    void Fallen() override;
    bool ActsBesides(float seconds) override;

private:
    void SummonSwamp();

    float summonTime = 1.5f, summonTimer = 0;

    FIELDS(summonTime)
};

// A room of a run. The hero comes in by its entrance, and each way out gets its look and its destination when the room
// is first entered. The kinds of rooms put the steps together in their own ways.
#pragma once
#include "grid/map.h"
#include "grid/tile_type.h"

class GridManager;

class RunMap : public Map {
public:
    Trap_Door* EntranceDoor() const override;  // the one called "Entrance"
    void Furnished() override;

protected:
    using Draw = int (GridManager::*)();  // a draw of the room behind a door

    void Enable() override;
    virtual void FirstEnter() {}  // once, as the room is switched on for the first visit

    void MarkEntrance();
    List<Ref<Door>> DoorsOut() const;  // all but the entrance
    // All but one go, at random; which stays is the answer.
    Ref<Door> KeepOne(const List<Ref<Door>>& candidates);
    Ref<AbyssGate> KeepOne(const List<Ref<AbyssGate>>& candidates);
    // The one way out: a door, else a gate, else an abyss gate, which is unlocked. Null when there is none.
    Trap_Door* KeepExit();
    static void Mark(Trap_Door& way, TileTrigger content = TileTrigger::Door);
    static void MakeNormal(Door& door);
    // A way that already leads somewhere keeps its destination, and nothing is drawn.
    static void LeadTo(Trap_Door& way, Draw draw);
    static void LeadTo(Trap_Door& way, int mapIndex);
    static void MoveToStage(int stage);

private:
    bool firstEnter = true;
};

// The ordinary room of a stage. Most keep a single way out; now and then a special door is offered beside the others,
// and at the end of the stage the way leads to its boss or, deep in the abyss, on into the next stage.
#pragma once
#include "grid/rooms/run_map.h"

class MapStage : public RunMap {
public:
    MapStage() { mapType = MapType::MapStage; }

    float enterTime = 0;    // the stage's timer when the curtain had opened
    bool fastPass = false;  // it was cleared so fast that it counted

    void Entered() override;
    void Cleared() override;
    bool HasWayBack() const override;  // the first two rooms of a stage have none, nor has the abyss
    void DoorSetting() override;
    void DrawWayOn();  // in the present stage, whatever the exit led to before
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override;

private:
    void LeaveByOne(const List<Ref<Door>>& doors, Draw draw);
    void OfferDoors(const List<Ref<Door>>& doors);
    void OfferGates();
    static void MakeSpecial(Door& door);
    static bool RollsSpecial();
    static void GrowSpecialChance();
};

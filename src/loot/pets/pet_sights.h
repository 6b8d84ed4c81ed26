// Companions that let the hero see more.
#pragma once
#include "grid/tile_type.h"
#include "loot/pet_talent.h"

// His own light reaches farther.
class PetLight : public PetTalent {
protected:
    void Enable() override { Shine(lightScale); }
    void Disable() override { Shine(1); }

private:
    void Shine(float scale);

    float lightScale = 1.2f;

    FIELDS(lightScale)
};

// Torches burn brighter, all of the room's or those near it.
class PetTorches : public PetTalent {
public:
    void MapChangeInit() override { Rest(); }

protected:
    void Enable() override { Run(&PetTorches::TorchCheck); }
    void Disable() override { Rest(); }

private:
    Routine TorchCheck();
    void Rest();  // as they were lit

    float torchLightScale = 1.3f, findTorchDistance = 100;

    FIELDS(torchLightScale, findTorchDistance)
};

// Sees what some doors lead to, as the relic does for all.
class PetDoorEyes : public PetTalent {
public:
    void MapChangeInit() override { ShowEyes(false); }
    void MapChange() override { ShowEyes(true); }

protected:
    void Enable() override { ShowEyes(true); }
    void Disable() override { ShowEyes(false); }

private:
    void ShowEyes(bool on);

    TileTrigger doors = TileTrigger::Door;

    FIELDS(doors)
};

// Behind its tab: the four artifacts and the eight stat stones. A pressed one tells what it gives.
#pragma once
#include "engine/base/list.h"
#include "ui/menu/growth_slot.h"

class ArtifactPanel : public Component {
public:
    void ShowNewArtifact(int artifact);  // marks it until it has been looked at
    void ShowNewStone(int stone);
    void HideNew();

    static std::string StoneGives(int stone);  // each of its levels

protected:
    void Create() override;

private:
    void Refresh();
    void ShowArtifactInfo(int artifact);
    void ShowStoneInfo(int stone);
    void NewPinCheck();  // the tab's own mark goes with the last one behind it

    List<Ref<GrowthSlot>> artifactSlots, stoneSlots;

    FIELDS(artifactSlots, stoneSlots)
};

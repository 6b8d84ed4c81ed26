// What the hero is worth, and what he has in his pockets, in the second interface.
#pragma once
#include "engine/objects/component.h"

class PanelUIStatusInfo : public Component {
public:
    void RefreshStat();
    void SetGoldText();

private:
    CALLS(PanelUIStatusInfo, RefreshStat, SetGoldText)
};

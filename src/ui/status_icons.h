// What works on the hero besides his relics: the chest's favour, the priest's blessing, the curse of the abyss. A pressed
// icon tells more.
#pragma once
#include "engine/objects/component.h"

class StatusIcons : public Component {
protected:
    void Update() override;

private:
    void BuffIconInfoOpen();
    void BlessIconInfoOpen();
    void AbyssCurseIconInfoOpen();
    void HardcoreIconInfoOpen();
    void CloseInfo();

    Ref<Object> chestBuffIcon, blessIcon, abyssCurseIcon, hardcoreIcon, hardcoreScreenEffect;

    FIELDS(chestBuffIcon, blessIcon, abyssCurseIcon, hardcoreIcon, hardcoreScreenEffect)
    CALLS(StatusIcons, BuffIconInfoOpen, BlessIconInfoOpen, AbyssCurseIconInfoOpen, HardcoreIconInfoOpen, CloseInfo)
};

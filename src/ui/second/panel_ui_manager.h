// The panels of the second interface. They sit on widgets that the game fills anyway, and pass on what they are asked.
#pragma once
#include "core/singleton.h"

class PanelUIControllerButtons;
class PanelUIHpBar;

class PanelUIManager : public Singleton<PanelUIManager, Singletons::PanelUIManager> {
public:
    Ref<PanelUIControllerButtons> controllerUI;
    Ref<PanelUIHpBar> hpBarUI;
    void StageNameSet();

protected:
    void Create() override;

private:
    CALLS(PanelUIManager, StageNameSet)
};

#include "ui/second/panel_ui_manager.h"

#include "ui/second/panel_ui_controller_buttons.h"
#include "ui/second/panel_ui_hp_bar.h"
#include "ui/ui_manager.h"

COMPONENT(PanelUIManager)

void PanelUIManager::Create() {
    controllerUI = object().GetBelow<PanelUIControllerButtons>();
    hpBarUI = object().GetBelow<PanelUIHpBar>();
}
void PanelUIManager::StageNameSet() { Singletons::uiManager->StageNameSet(); }

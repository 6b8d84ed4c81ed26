#include "ui/second/panel_ui_status_info.h"

#include "ui/menu/stat_panel.h"
#include "ui/ui_manager.h"

COMPONENT(PanelUIStatusInfo)

void PanelUIStatusInfo::RefreshStat() { Singletons::uiManager->statPanel->RefreshStat(); }
void PanelUIStatusInfo::SetGoldText() { Singletons::uiManager->SetGoldText(); }

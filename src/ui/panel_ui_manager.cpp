#include "ui/panel_ui_manager.h"

#include "characters/swipe_detector.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"
#include "ui/menu/button_input_manager.h"
#include "ui/menu/stat_panel.h"
#include "ui/ui_manager.h"

COMPONENT(PanelUIControllerButtons)
COMPONENT(PanelUIStatusInfo)
COMPONENT(PanelUIHpBar)
COMPONENT(PanelUIManager)

namespace {
ButtonInputManager& Pad() { return *Singletons::ButtonInputManager; }
}  // namespace

void PanelUIControllerButtons::Refresh() { Pad().ShowController(); }
void PanelUIControllerButtons::SwipeUpButton() { Singletons::swipeDetector->SwipeUpButton(); }
void PanelUIControllerButtons::SwipeDownButton() { Singletons::swipeDetector->SwipeDownButton(); }
void PanelUIControllerButtons::SwipeLeftButton() { Singletons::swipeDetector->SwipeLeftButton(); }
void PanelUIControllerButtons::SwipeRightButton() { Singletons::swipeDetector->SwipeRightButton(); }
void PanelUIControllerButtons::ChangeButtonPosition() { Pad().OneHandSwap(); }
void PanelUIControllerButtons::ChangePositionButtonRatio() { Pad().OneHandSizeChange(); }
void PanelUIControllerButtons::ChangeButtonSize() { Pad().ChangeButtonSize(); }

void PanelUIStatusInfo::RefreshStat() { Singletons::uiManager->statPanel->RefreshStat(); }
void PanelUIStatusInfo::SetGoldText() { Singletons::uiManager->SetGoldText(); }

void PanelUIManager::Create() {
    Singleton::Create();
    controllerUI = object().GetBelow<PanelUIControllerButtons>();
    hpBarUI = object().GetBelow<PanelUIHpBar>();
}
void PanelUIManager::StageNameSet() { Singletons::uiManager->StageNameSet(); }

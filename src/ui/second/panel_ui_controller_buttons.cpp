#include "ui/second/panel_ui_controller_buttons.h"

#include "characters/swipe_detector.h"
#include "ui/menu/button_input_manager.h"

COMPONENT(PanelUIControllerButtons)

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

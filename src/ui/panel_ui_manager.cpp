#include "ui/panel_ui_manager.h"

COMPONENT(PanelUIManager)

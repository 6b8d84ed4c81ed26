#include "ui/popup_ui_manager.h"

COMPONENT(PopupUIManager)

#include "ui/canvas_ui_manager.h"

COMPONENT(CanvasUIManager)

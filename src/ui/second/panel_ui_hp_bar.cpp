#include "ui/second/panel_ui_hp_bar.h"

#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

COMPONENT(PanelUIHpBar)

#include "grid/props/popup_stand.h"

COMPONENT(PopupStand)

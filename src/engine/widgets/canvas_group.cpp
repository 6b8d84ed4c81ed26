#include "engine/widgets/canvas_group.h"

COMPONENT(CanvasGroup)

#include "engine/widgets/button.h"

COMPONENT(Button)

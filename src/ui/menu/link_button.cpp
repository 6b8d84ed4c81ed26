#include "ui/menu/link_button.h"

COMPONENT(LinkButton)

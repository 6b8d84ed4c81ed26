#include "services/analytics.h"

COMPONENT(Analytics)

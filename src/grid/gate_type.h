// The colours of the gates.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(GateType, Normal, Red, Blue, Purple, Total)

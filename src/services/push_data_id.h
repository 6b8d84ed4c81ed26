// Reminders; the names are also those of their notification channels.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(PushDataID, Noon, Evening, Gold, Gatcha, Exp, Hourglass, NightTime, Total)

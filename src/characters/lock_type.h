// The locks of doors.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(LockType, Bronze, Silver, Gold, Royal)

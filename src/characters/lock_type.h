// The locks of doors, which are also the places of their keys in the key list.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(LockType, Bronze, Silver, Gold, Royal)

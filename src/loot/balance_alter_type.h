// What a balance altar trades; `Total` is not rolled yet.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(BalanceAlterType, PlayerHP, PlayerShield, EnemyHP, Damage, Alter, Total)

// The flag that tells whether a relic or synergy is at work. Null for relics of which every copy works.
#pragma once
#include "relics/relic_state.h"

using RelicFlag = bool RelicEffects::*;

RelicFlag FlagOf(AlterType relic);
RelicFlag FlagOf(SynergyType synergy);

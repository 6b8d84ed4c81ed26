// Paying with whatever counts as money: gold, tokens, tickets.
#pragma once
#include "loot/item_type.h"

namespace Purse {
int Held(ItemType currency);
// If there is too little, nothing is taken and the player is told so.
bool Pay(ItemType currency, int price);
// The same in gold for what outlives the way back to a camp fire: there he has so much less too.
bool PayForGood(int price);
}  // namespace Purse

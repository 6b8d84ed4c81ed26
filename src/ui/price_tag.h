// A price on a button. What the player can't pay is dim, but can be pressed: then he is told what is missing.
#pragma once
#include <string>

#include "engine/widgets/text.h"
#include "loot/item_type.h"

void ShowPrice(Text& text, ItemType currency, int price, const std::string& form = "{0}");

#include "ui/price_tag.h"

#include "engine/base/format.h"
#include "loot/purse.h"

namespace {
constexpr float dim = 0.5f;
}

void ShowPrice(Text& text, ItemType currency, int price, const std::string& form) {
    text.text = Format(form, price);
    text.Alpha(Purse::Held(currency) < price ? dim : 1);
}

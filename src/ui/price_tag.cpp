#include "ui/price_tag.h"

#include "core/profile/infomation.h"
#include "engine/base/format.h"
#include "loot/purse.h"

namespace {
constexpr float dim = 0.5f;

// Hangs on the text and looks into the purse anew when there is more gold in it, or less.
class PriceTag : public Component {
public:
    void Price(ItemType currency, int price) {
        currency_ = currency;
        price_ = price;
        Compare();
    }

private:
    void Create() override { Singletons::infomation->GoldChange.Add(this, &PriceTag::Compare); }
    void Enable() override { Compare(); }
    void Compare() { object().Get<Text>()->Alpha(Purse::Held(currency_) < price_ ? dim : 1); }

    ItemType currency_ = ItemType::Gold;
    int price_ = 0;
};
}  // namespace

void ShowPrice(Text& text, ItemType currency, int price, const std::string& form) {
    text.text = Format(form, price);
    auto tag = text.object().Get<PriceTag>();
    (tag ? *tag : text.object().Add<PriceTag>()).Price(currency, price);
}

// The shop: a page for each thing that it has, and one of thanks. Whoever lacks something finds the way here too.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "loot/item_type.h"

class IAPManager;
struct Product;

class ShopWindow : public Component {
public:
    void OpenPage(ItemType goods);  // gold, hourglasses, skin tokens or silver keys
    void OpenSupporters();
    void Close();

protected:
    void Create() override;

private:
    void Open(const std::string& title);
    void ShowGoods();
    void ShowGood(Object& row, const Product& product);

    ItemType page_ = ItemType::Gold;
    Ref<Object> shopPopup, shopPaper, shopGoods, supporters;
    Ref<Text> shopTitle, shopHeldText;
    Ref<Image> shopHeldIcon;
    Ref<IAPManager> cashier;
    Template<> goodTemplate{"ui/game/shop_good"};

    FIELDS(shopPopup, shopPaper, shopGoods, supporters, shopTitle, shopHeldText, shopHeldIcon, cashier, goodTemplate)
    CALLS(ShopWindow, OpenPage, OpenSupporters, Close)
};

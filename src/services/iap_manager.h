// The shop's goods, all of which are paid with videos: some as often as there are videos, some a few times a day, and a
// large gift each for those who have watched many.
#pragma once
#include "engine/base/callbacks.h"
#include "engine/base/list.h"
#include "engine/content/data.h"
#include "engine/objects/component.h"
#include "loot/item_type.h"

struct Product {
    std::string id;
    ItemType gives = ItemType::Gold;
    int amount = 0;
    int aDay = 0;   // videos a day, 0 for any number
    int needs = 0;  // videos watched in the shop before it is given, once and without another one
    RECORD(id, gives, amount, aDay, needs)
};
struct Products {
    List<Product> products;
    RECORD(products)
};

class IAPManager : public Component {
public:
    static const List<Product>& Goods();
    // What stands in the way of it, as the id of a text; empty when it can be had.
    static std::string Refusal(const Product& product);
    static int LeftToday(const Product& product);
    static bool IsTaken(const Product& product);

    void ProcessPurchase(std::string productId);
    Callbacks<> Changed;  // something was taken

private:
    void RuvoRewardPurchase(const Product& product);

    CALLS(IAPManager, ProcessPurchase)
};

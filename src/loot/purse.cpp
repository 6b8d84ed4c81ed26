#include "loot/purse.h"

#include "core/profile/infomation.h"
#include "loot/inventory_manager.h"
#include "ui/ui_manager.h"
#include "ui/windows/not_enough_window.h"

int Purse::Held(ItemType currency) {
    return currency == ItemType::Gold ? Singletons::infomation->Gold() : Singletons::inventoryManager->GetItemCount(currency);
}

bool Purse::Pay(ItemType currency, int price) {
    if (Held(currency) < price) {
        Singletons::uiManager->notEnough->Open(currency);
        return false;
    }
    if (currency == ItemType::Gold)
        Singletons::infomation->Gold(Singletons::infomation->Gold() - price);
    else
        Singletons::inventoryManager->Change(*Convert<InventoryItemType>(currency), -price);
    return true;
}

bool Purse::PayForGood(int price) {
    if (!Pay(ItemType::Gold, price)) return false;
    int& atFire = Singletons::infomation->CheckPointGold;
    atFire = std::max(atFire - price, 0);
    return true;
}

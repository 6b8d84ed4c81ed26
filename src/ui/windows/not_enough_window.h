// "Not enough of this", whatever it is, and the way to the shop where there is more. Purchases everywhere open it.
#pragma once
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "loot/item_type.h"

class NotEnoughWindow : public Component {
public:
    void Open(ItemType currency);  // gold, hourglasses, tickets or tokens
    void Close();

private:
    void GoToShop();

    ItemType currency_ = ItemType::Gold;
    Ref<Object> notEnoughPopup, notEnoughPaper;
    Ref<Image> notEnoughIcon;
    Ref<Text> notEnoughText;
    Ref<Button> toShopButton;

    FIELDS(notEnoughPopup, notEnoughPaper, notEnoughIcon, notEnoughText, toShopButton)
    CALLS(NotEnoughWindow, Close, GoToShop)
};

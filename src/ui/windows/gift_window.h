// What the player has just been given: pictures with their numbers, until the next press. What comes while it is open joins
// them.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"
#include "engine/draw/sprite.h"
#include "engine/widgets/text.h"
#include "loot/item_type.h"

class GiftWindow : public Component {
public:
    // Adds it to what he owns, and shows it.
    void Give(ItemType kind, int amount, const std::string& title = "PurchaseSuccess");
    // The same without showing it.
    static void Grant(ItemType kind, int amount);

    // Something that was given already. The title is a text id.
    void Show(const Sprite& picture, const std::string& label, const std::string& title = "PurchaseSuccess");

private:
    Routine CloseAtPress();

    Ref<Object> giftPopup, giftPaper, giftRow;
    Ref<Text> giftTitle;
    Template<> giftTemplate{"ui/game/gift"};

    FIELDS(giftPopup, giftPaper, giftRow, giftTitle, giftTemplate)
};

// Somebody gives one thing for another: keys for keys, a clean hero for a shard.
#pragma once
#include <functional>

#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "loot/inventory_item_type.h"

class TradeWindow : public Component {
public:
    void OpenKeyExchange();  // silver keys for a golden one
    void OpenPurify();       // the curse of the abyss comes off
    void Close();
    void Buy(int trade);

protected:
    void Create() override;

private:
    struct Trade {
        InventoryItemType price;
        int amount;
        Sprite goods;
        std::function<void()> give;
        bool isOnce = false;  // nobody needs it twice
    };
    void Open(const List<Trade>& trades);
    void Show();
    Routine Celebrate(int trade);

    Ref<Object> tradePopup;
    List<Ref<Object>> tradeRows;
    Ref<Image> tradeEffect;  // what was got grows out of the window
    List<Trade> trades_;

    FIELDS(tradePopup, tradeRows, tradeEffect)
    CALLS(TradeWindow, Close, Buy)
};

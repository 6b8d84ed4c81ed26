// The monster scholar's table with her three things.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"
#include "engine/widgets/text.h"

class MonsterShopWindow : public Component {
public:
    void OpenMonsterShop();
    void CloseMonsterShop();

protected:
    void Create() override;

private:
    void ShowStock();
    void ShowGold();
    void ResetStock();

    Ref<Object> monsterShopPopup, monsterShopPaper, monsterShopSlots, monsterShopRestoreButton;
    Ref<Text> monsterShopGoldText;
    Template<> slotTemplate{"ui/game/monster_shop_slot"};

    FIELDS(monsterShopPopup, monsterShopPaper, monsterShopSlots, monsterShopRestoreButton, monsterShopGoldText, slotTemplate)
    CALLS(MonsterShopWindow, CloseMonsterShop, ResetStock)
};

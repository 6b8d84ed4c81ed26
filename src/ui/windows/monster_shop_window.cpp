#include "ui/windows/monster_shop_window.h"

#include "core/profile/infomation.h"
#include "core/snake_case.h"
#include "core/texts/string_manager.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "lobby/monster_shop_manager.h"
#include "ui/menu/artifact_panel.h"
#include "ui/price_tag.h"
#include "ui/ui_manager.h"

COMPONENT(MonsterShopWindow)

namespace {
struct Description {
    std::string name, info;
};
Description Describe(MonsterShopItemType item) {
    int stone = int(item) - int(MonsterShopItemType::StoneA);
    if (stone >= 0 && item <= MonsterShopItemType::StoneH)
        return {Told("Stone_" + std::to_string(stone)), ArtifactPanel::StoneGives(stone)};
    std::string id = "MonsterShopItem_" + NameOf(item);
    return {Told(id + "_Name"), Told(id + "_Info")};
}
}  // namespace

void MonsterShopWindow::Create() {
    Singletons::monsterShopManager->StockChange.Add(this, &MonsterShopWindow::ShowStock);
    Singletons::infomation->GoldChange.Add(this, &MonsterShopWindow::ShowGold);
}

void MonsterShopWindow::OpenMonsterShop() {
    ShowStock();
    ShowGold();
    Singletons::uiManager->OpenPopup(*monsterShopPopup, *monsterShopPaper);
}
void MonsterShopWindow::CloseMonsterShop() { Singletons::uiManager->ClosePopup(*monsterShopPopup, *monsterShopPaper); }
void MonsterShopWindow::ResetStock() { Singletons::monsterShopManager->ResetMonsterShop(); }

void MonsterShopWindow::ShowStock() {
    auto& shop = *Singletons::monsterShopManager;
    for (auto& old : monsterShopSlots->Children()) old->Destroy();
    for (int i = 0; i < shop.itemList.Count(); ++i) {
        auto& slot = shop.itemList[i];
        auto [name, info] = Describe(slot.itemType);
        Object& row = Make(slotTemplate, &*monsterShopSlots);
        row.Find("Icon")->Get<Image>()->sprite = Sprite("item_" + SnakeCase(NameOf(slot.itemType)));
        row.Find("Name")->Get<Text>()->text = name;
        row.Find("Info")->Get<Text>()->text = info;
        ShowPrice(*row.Find("Price")->Get<Text>(), ItemType::Gold, slot.isVideo ? 0 : MonsterShopManager::PriceOf(slot.itemType),
                  slot.isVideo ? Told("ADGet") : "{0}");
        row.Find(slot.isVideo ? "Coin" : "Video")->SwitchOff();
        auto buy = row.GetBelow<Button>();
        buy->interactable = !shop.IsSoldOut(slot);
        buy->click.Add(this, [i] { Singletons::monsterShopManager->PurchaseItem(i); });
        row.SwitchOn();
    }
    monsterShopRestoreButton->Switch(shop.MayReset());
}

void MonsterShopWindow::ShowGold() { monsterShopGoldText->text = std::to_string(Singletons::infomation->Gold()); }

// The inventory as a text: read, written, and brought back at a camp fire.
#include "loot/inventory_manager.h"

#include "engine/device/store.h"
#include "game/small_room.h"

class InventoryTest : public SmallRoom {
protected:
    static InventoryManager& Bag() { return *Singletons::inventoryManager; }
    static std::string Saved() { return Store::Secure().Text("Inventory"); }
    static InventoryManager& Reopen(const std::string& text) {
        Store::Secure().Write("Inventory", text);
        return New<InventoryManager>();
    }
};

TEST_F(InventoryTest, IsReadFromItsText) {
    struct Reading {
        std::string text, saved;
        int silver, gold, skins;
    };
    std::string most = "SkinToken_99";  // that a bag holds, of whatever is told
    for (int stack = 0; stack < 100; ++stack) most = "SkinToken_99999;" + most;
    const Reading readings[] = {
        {"", "", 0, 0, 0},
        {"SilverKey_0;Bogus_5;GoldKey_x;Total_1;;GoldKey_2", "GoldKey_2", 0, 2, 0},
        {"SkinToken_200000", "SkinToken_99999;SkinToken_99999;SkinToken_2", 0, 0, 200000},
        {"SkinToken_99999;SkinToken_99999;SkinToken_2", "SkinToken_99999;SkinToken_99999;SkinToken_2", 0, 0, 200000},
        {"SilverKey_3;GoldKey_1;SilverKey_4;GoldKey_2147483647", "SilverKey_7;GoldKey_9999999", 7, 9999999, 0},
        {"SkinToken_2147483647;SkinToken_2147483647", most, 0, 0, 9999999},
    };
    for (auto& [text, saved, silver, gold, skins] : readings) {
        InventoryManager& bag = Reopen(text);
        bag.InventoryInit();
        EXPECT_EQ(Saved(), saved);
        EXPECT_EQ(bag.KeysFor(LockType::Silver), silver) << text;
        EXPECT_EQ(bag.KeysFor(LockType::Gold), gold) << text;
        EXPECT_EQ(bag.GetItemCount(InventoryItemType::SkinToken), skins) << text;
        bag.object().Destroy();
        Frame();
    }
}

TEST_F(InventoryTest, EveryChangeIsSaved) {
    Bag().Change(InventoryItemType::Hourglass, -3);
    EXPECT_EQ(Saved(), "SilverKey_10") << "nothing left, no entry";
    Bag().Change(InventoryItemType::GoldKey, 2);
    Bag().SetItem(InventoryItemType::SilverKey, 4);
    EXPECT_EQ(Saved(), "SilverKey_4;GoldKey_2");
}

// Keys go back to what they were; an hourglass spent on coming back stays spent.
TEST_F(InventoryTest, ACampFireBringsItBack) {
    Bag().CheckPointInventory = "SilverKey_2;Hourglass_1;MonsterEssence1_5;SkinToken_99999;SkinToken_1";
    Bag().Change(InventoryItemType::SilverKey, -10);
    Bag().Change(InventoryItemType::BronzeKey, 1);
    Bag().Change(InventoryItemType::Hourglass, -3);
    Bag().ResetCheckPointInventory();
    EXPECT_EQ(Saved(), "SilverKey_2;MonsterEssence1_5;SkinToken_99999;SkinToken_1");
    EXPECT_EQ(Bag().KeysFor(LockType::Bronze), 0);
    EXPECT_EQ(Bag().KeysFor(LockType::Silver), 2);
    EXPECT_EQ(Bag().GetItemCount(InventoryItemType::SkinToken), 100000);

    Bag().Change(InventoryItemType::Hourglass, 2);
    Bag().ResetCheckPointInventory();
    EXPECT_EQ(Saved(), "SilverKey_2;Hourglass_2;MonsterEssence1_5;SkinToken_99999;SkinToken_1") << "in its old place";
}

TEST_F(InventoryTest, BoughtSlotsStay) {
    for (auto [kept, slots] : {std::pair{42, 42}, {0, 28}, {2000000000, 999}}) {
        Store::Secure().Write("InventorySlotCount", kept);
        EXPECT_EQ(Reopen("").inventorySlotCount, slots);
    }
}

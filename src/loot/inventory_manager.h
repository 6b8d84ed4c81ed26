// All that the player owns as a countable thing, in the order in which he first got it: keys, hourglasses, tokens,
// essences. It is kept as one text and written at every change.
#pragma once
#include <optional>

#include "characters/lock_type.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/base/list.h"
#include "loot/inventory_item_type.h"
#include "loot/item_type.h"

struct InventoryItem {
    InventoryItemType type;
    int count;
    bool operator==(const InventoryItem&) const = default;
};

class InventoryManager : public Singleton<InventoryManager, Singletons::inventoryManager> {
public:
    static constexpr int MaxStack = 99999;  // of skin tokens; other kinds have one entry whatever their number
    static constexpr int most = 9'999'999;      // of each kind, and more than anybody has
    static constexpr int slots = 28, mostSlots = 999;
    static constexpr int firstSilverKeys = 10;  // in a new bag

    int inventorySlotCount = slots;
    std::string CheckPointInventory;        // the saved text when the last camp fire was lit

    // What doors and shops ask for. A caller changes the number and the list by the same amount, or does both with
    // Change; `Announce` tells the displays.
    List<int> Key = List<int>(4, 0);        // by LockType
    int Hourglass = 0, SkinToken = 0, Chaosshard = 0, SpiritCore = 0, ArcadeCoin = 0, WeeklyTicket = 0, FallToken = 0,
        HalloweenToken = 0, ChristmasToken = 0;
    Callbacks<> KeyChange, HourglassChange, SkinTokenChange, ChaosshardChange, SpiritCoreChange, ArcadeCoinChange,
        WeeklyTicketChange, EventTokenChange;
    void Change(InventoryItemType type, int amount);
    void Present(InventoryItemType type, int amount);  // a gift stays his when he goes back to a camp fire
    void Announce(InventoryItemType type);

    void AddItem(InventoryItemType type, int amount);
    void SetItem(InventoryItemType type, int count);
    int GetItemCount(InventoryItemType type) const;
    int GetItemCount(ItemType type) const;  // of the same name
    bool ItemExist(InventoryItemType type) const { return Find(type) >= 0; }
    const List<InventoryItem>& InventoryList() const { return inventoryList_; }
    static InventoryItemGrade GradeOf(InventoryItemType type);

    void InventoryInit();                   // writes the list to the store
    void InventoryDataSet(const std::string& text);
    void KeepCheckPointInventory();         // a camp fire was lit
    void ResetCheckPointInventory();        // back to the last camp fire; what was spent on coming back stays spent
    static bool IsKeptAtRevive(InventoryItemType type);  // also what he has found since

protected:
    void Create() override;
    void Start() override;

private:
    int Find(InventoryItemType type) const;
    int* CounterOf(InventoryItemType type);
    void Save();                            // and shows it
    void Append(InventoryItemType type, int count);
    void Lay(InventoryItemType type, int count);  // at the end, in stacks
    void GiveFirstItems();
    void TakeArtifacts();
    void AnnounceAll();
    static std::vector<InventoryItem> Read(const std::string& text);
    static std::string Write(const std::vector<InventoryItem>& items);

    List<InventoryItem> inventoryList_;
};

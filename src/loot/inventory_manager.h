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
    static constexpr int MaxStack = 99999;  // of skin tokens in one place; other kinds take one whatever their number
    static constexpr int most = 9'999'999;  // of each kind, and more than anybody has
    static constexpr int slots = 28, mostSlots = 999;
    static constexpr int firstSilverKeys = 10;  // in a new bag

    int inventorySlotCount = slots;
    std::string CheckPointInventory;  // the saved text when the last camp fire was lit

    Callbacks<InventoryItemType> ItemChange;  // there are more of these now, or fewer
    int GetItemCount(InventoryItemType type) const;
    int GetItemCount(ItemType type) const;  // of the same name
    int KeysFor(LockType lock) const { return GetItemCount(KeyTo(lock)); }
    static InventoryItemType KeyTo(LockType lock);
    void SetItem(InventoryItemType type, int count);
    void Change(InventoryItemType type, int amount) { SetItem(type, GetItemCount(type) + amount); }
    void Present(InventoryItemType type, int amount);  // a gift stays his when he goes back to a camp fire
    List<InventoryItem> InventoryList() const;         // as it is shown and kept, in stacks
    static InventoryItemGrade GradeOf(InventoryItemType type);

    void InventoryInit();  // writes the list to the store
    void InventoryDataSet(const std::string& text);
    void KeepCheckPointInventory();                      // a camp fire was lit
    void ResetCheckPointInventory();                     // back to the last camp fire; what was spent on coming back stays spent
    static bool IsKeptAtRevive(InventoryItemType type);  // also what he has found since

protected:
    void Create() override;
    void Start() override;

private:
    void Save();  // and shows it
    void GiveFirstItems();
    void TakeArtifacts();
    void AnnounceAll();

    List<InventoryItem> items_;  // one of each kind
};
